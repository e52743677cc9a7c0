using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Help;

/// <summary>A panel on which one tip after another comes and goes. In other languages than Japanese it hides itself, unless it passes a wait.</summary>
public sealed class TipsManager : Node, IPaper
{
    private const float FadeSpeed = 2, FrameSpeed = 4;

    private static bool TipsChecked;

    private readonly Node _tip;
    private readonly UiText _title, _message;
    private double _showTimer;

    public TipsManager(float x, float y, float width) : base(x, y, width, 126)
    {
        _tip = Add(new Node(0, 0, width, Height));
        _title = _tip.Add(new UiText(56, 28, "", 24, Palette.GoldDeep, font: Font.SerifBold, max: width - 76));
        _message = _tip.Add(new UiParagraph(22, 50, width - 44, "", 22, 32, Palette.Ink));
        Attach(new Turner(this));
    }

    public static IReadOnlyList<TipsMaster> TipsMasterList { get; private set; } = TipsMaster.BuiltIn;

    public static bool IsOffered => Language.IsJapanese;

    /// <summary>The tips come in the order of the list, from where the last panel of this kind stopped, and in every language.</summary>
    public bool InOrder { get; init; }

    /// <summary>Comes once, before all tips.</summary>
    public TipsMaster? First { get; init; }

    public TipsMaster? Shown { get; private set; }

    /// <summary>Asks once a run whether the server has tips of its own.</summary>
    public static void TipsCheck()
    {
        if (TipsChecked) return;
        TipsChecked = true;
        HelpCalls.GetTips(static reply =>
        {
            if (reply.TipsList?.OfType<TipsDto>().ToList() is [_, ..] tips) TipsMasterList = [.. tips.Select(TipsMaster.Of)];
        });
    }

    /// <summary>The server's tips are in Japanese.</summary>
    private static IReadOnlyList<TipsMaster> Tips => Language.IsJapanese ? TipsMasterList : TipsMaster.BuiltIn;

    /// <summary>Shows another tip, or the same again when there is no other.</summary>
    public void Change()
    {
        TipsMaster[] others = [.. TipsMasterList.Where(tip => tip.target != 1 && tip.id != Shown?.id)];
        if (Shown is null && First is not null) Shown = First;
        else if (InOrder) Shown = NextInOrder();
        else if (others.Length > 0) Shown = others[RandomProvider.GetThreadRandom().Next(others.Length)];
        (_title.Text, _message.Text, _showTimer, _tip.Alpha) = (Shown?.title ?? "", Shown?.message ?? "", Shown?.time_count ?? 10, 0);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(Box, 14, Palette.GoldTint);
        canvas.StrokeRound(Box, 14, Palette.Rgb(0xDCC48A), 1.5f);
        Icons.Draw(canvas, Icon.Hint, 34, 28, 24, Palette.GoldDeep);
    }

    /// <summary>The saved place may lie beyond a list that has become shorter, and a list may have no tip to show.</summary>
    private static TipsMaster? NextInOrder()
    {
        var tips = Tips;
        int first = SaveData.TipsLastShowIndex >= -1 && SaveData.TipsLastShowIndex < tips.Count ? SaveData.TipsLastShowIndex + 1 : 0;
        foreach (int index in Enumerable.Range(first, tips.Count).Select(place => place % tips.Count))
            if (tips[index].target != 1) return tips[SaveData.TipsLastShowIndex = index];
        return null;
    }

    private sealed class Turner(TipsManager panel) : Component
    {
        protected override void OnEnabled()
        {
            panel.Alpha = 0;
            if (IsOffered || panel.InOrder) panel.Change();
            else panel.Active = false;
        }

        protected override void Step()
        {
            var clock = App.Current.Clock;
            panel._showTimer -= clock.RealDelta;
            float change = FadeSpeed * (float)clock.Delta;
            panel._tip.Alpha = Math.Clamp(panel._tip.Alpha + (panel._showTimer > 0 ? change : -change), 0, 1);
            panel.Alpha = Math.Min(1, panel.Alpha + FrameSpeed * (float)clock.Delta);
            if (panel._showTimer <= 0 && panel._tip.Alpha == 0) panel.Change();
        }
    }
}
