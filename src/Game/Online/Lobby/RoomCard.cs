/*
 * A button that draws one kind of room in one of three states: closed, open or chosen. The face is
 * built from left to right as a piece, a title and a line below it, which is either a note or, for
 * an open handicap room with a reward, a gold label from DrawReward.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>One of the two kinds of room: even games, or handicap games with their reward.</summary>
internal sealed class RoomCard(float x, float y, bool handicap) : UiButton(x, y, 320, 104, Localization.Label(handicap ? "online.room.handicap" : "online.room.even"))
{
    public bool Chosen { get; set => Change(ref field, value); }

    protected override string Shows => Chosen ? "on" : "off";

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor ink)
    {
        // Being closed goes before being chosen: a disabled card shows the lock even if Chosen is
        // set.
        if (!Enabled) Icons.Draw(canvas, Icon.Lock, face.Right - 28, face.Top + 26, 26, ink);
        else if (Chosen) canvas.ChosenFace(face, Radius);
        PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, handicap ? PieceCode.Lance : PieceCode.King, face.Left + 60, face.MidY, 68, opacity: Enabled ? 1 : .4);
        float left = face.Left + 112;
        canvas.Write(Text.ToString(), left, face.MidY - 18, 28, ink, font: Font.SansBold, max: 160);
        // The reward takes the place of the note, so a reward of 0 brings the ordinary handicap
        // note back.
        if (handicap && Enabled && SaveData.KomaochiReward != 0) DrawReward(canvas, left - 2, face.MidY + 21);
        else
        {
            string note = Localization.GetText(!Enabled ? "online.room.closed" : handicap ? "online.room.handicap.note" : "online.room.even.note");
            canvas.Write(note, left, face.MidY + 19, 20, Enabled ? Palette.InkSoft : ink, max: 196, fit: TextFit.OneLine);
        }
    }

    /// <summary>
    /// Here y is the middle of the label, which reaches 16 above and below it.
    /// </summary>
    private static void DrawReward(SKCanvas canvas, float x, float y)
    {
        string word = Localization.GetText("online.room.reward"), amount = Localization.GetText("934", SaveData.KomaochiReward);
        // The 66 is made of 14 of margin at each end and 38 between word and amount for the sakin.
        // A word 60 wide and an amount 40 wide give a label of 166; change it together with the
        // offsets below.
        float before = Fonts.Width(word, 19, Font.SansBold), width = before + Fonts.Width(amount, 20, Font.SansBold) + 66;
        canvas.FillRound(SKRect.Create(x, y - 16, width, 32), 16, Palette.GoldTint);
        canvas.Write(word, x + 14, y, 19, Palette.GoldDeep, font: Font.SansBold);
        canvas.Sakin(x + before + 33, y, 26);
        canvas.Write(amount, x + before + 52, y, 20, Palette.GoldDeep, font: Font.SansBold);
    }
}
