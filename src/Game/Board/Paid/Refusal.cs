using Shogi.Game.Ui;

namespace Shogi.Game.Board;

/// <summary>Says why something that costs was not given.</summary>
public static class Refusal
{
    public static void Show(PaidResult result) => UiToast.Fail(result switch
    {
        PaidResult.Short => "refused.short",
        PaidResult.Limit => "refused.limit",
        _ => "refused.busy",
    });
}
