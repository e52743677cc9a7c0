/*
 * Draws one battle-card frame as a button: a CardFrame child shows the frame itself, and DrawOver
 * paints its state on top. Ownership is fixed at construction as Enabled, Chosen is set from
 * outside, and the frame in use is looked up in SaveData at each drawing. The lock goes before the
 * in-use pill, so a locked frame shows its rank alone.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>A frame to choose, or one that is locked behind its rank.</summary>
internal sealed class BattleCardNode : Button, IPaper
{
    private readonly BattleCardData _frame;

    public BattleCardNode(BattleCardData frame, bool owned)
    {
        (_frame, Name, Enabled) = (frame, $"frame{frame.Id}", owned);
        Add(new CardFrame(0, 0, FrameGrid.FrameWidth, FrameGrid.FrameHeight)).SetFrame(frame.Id);
    }

    public int DataId => _frame.Id;
    public bool Chosen { get; set => Change(ref field, value); }

    private bool InUse => DataId == SaveData.SetteingBattleCardID;

    protected override string Shows => !Enabled ? "locked" : Chosen ? "on" : InUse ? "used" : "off";

    protected override void DrawOver(SKCanvas canvas)
    {
        if (!Enabled) DrawLock(canvas);
        else if (InUse) DrawInUse(canvas);
        // Hovering outlines only an enabled frame, while a chosen one keeps its outline in any
        // state.
        if (Chosen || (Hovered && Enabled)) canvas.StrokeRound(SKRect.Inflate(Box, 7, 7), 22, Chosen ? Palette.Ai : Palette.Line, 4);
        if (FocusSeen) canvas.FocusRing(Box, 16);
        if (Chosen) canvas.RoundCheck(1, 1);
    }

    private void DrawInUse(SKCanvas canvas)
    {
        var text = TextLayout.Of(Localization.GetText("frames.used"), new TextFormat(22, Font.SansBold));
        canvas.FillRound(SKRect.Create(Box.MidX - text.Width / 2 - 14, Box.MidY - 18, text.Width + 28, 36), 18, Palette.AiTint);
        text.Draw(canvas, Box.MidX - text.Width / 2, Box.MidY, Palette.Ai);
    }

    private void DrawLock(SKCanvas canvas)
    {
        canvas.FillRound(SKRect.Inflate(Box, .75f, .75f), 16, Palette.Scrim.Fade(.52));
        var text = TextLayout.Of(Localization.GetText("926", _frame.Rank), new TextFormat(22, Font.SansBold, Width - 100, TextAlign.Left, TextFit.OneLine));
        // The padding of 74 holds the lock: its middle is 29 from the left end and the text starts
        // at 52, which leaves 22 on the right.
        var pill = SKRect.Create(Box.MidX - text.Width / 2 - 37, Box.MidY - 26, text.Width + 74, 52);
        canvas.FillRound(pill, 26, Palette.Paper);
        Icons.Draw(canvas, Icon.Lock, pill.Left + 29, Box.MidY, 24, Palette.Ink, 2);
        text.Draw(canvas, pill.Left + 52, Box.MidY, Palette.Ink);
    }
}
