using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Stacking;

/// <summary>Counts the wait for the next game down, and is empty when there is none.</summary>
internal sealed class CoolTimeText : UiText
{
    private readonly string _key;
    private string _rest = "";

    public CoolTimeText(string key) : base(0, 0, "", 22, Palette.Ai, TextAlign.Centre, Font.SansBold)
    {
        _key = key;
        Attach(new EachFrame(Count));
    }

    /// <summary>The wait is over while this is seen.</summary>
    public Action? Ended { get; init; }

    private void Count()
    {
        string rest = StackShogiEventManager.RestTime > TimeSpan.Zero ? StackShogiTitleManager.RestText : "";
        if (rest == _rest) return;
        _rest = rest;
        Text = rest.Length > 0 ? Localization.GetText(_key, rest) : "";
        if (rest.Length == 0) Ended?.Invoke();
    }
}
