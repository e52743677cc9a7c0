/*
 * Draws the cup's podium in two layers: the constructor adds the painted background with its
 * steps, and Show puts a figure and a name plate for each winner on top. Both take their geometry
 * from Steps, so a change there moves steps, figures and plates together. Show only adds nodes,
 * which suits one call per podium.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>The first three of the cup on their steps. A place that nobody holds keeps its bare step.</summary>
internal sealed class CupPodium : Node
{
    /// <summary>
    /// X is the centre of a step. The tallest comes first because winners are matched by list
    /// position.
    /// </summary>
    private static readonly (float X, float Height, float Scale)[] Steps = [(304, 120, .74f), (108, 88, .64f), (500, 72, .64f)];

    public CupPodium(float x, float y) : base(x, y, 608, 368) => Add(new Picture(0, 0, Width, Height, Paint) { KeepPicture = true });

    public void Show(IReadOnlyList<(UserCupEventDto Row, int Place)> winners)
    {
        // Zip ends with the shorter list, so a fourth winner is dropped. Place only picks the
        // medal and the delay, not the step.
        foreach (var ((row, place), (x, height, scale)) in winners.Zip(Steps))
        {
            string look = row.user_id == CupEventManager.userCupEventDto.user_id ? SaveData.OnlineIcon : row.avatar;
            var figure = Add(new AvatarItem(x - 120 * scale, 0, 240 * scale, 280 * scale)).Initialize(AvatarManager.AvatarLoad(look, 1));
            // For the first step 368 - 120 - 270 * .74 = 48.2; the figure is 280 * .74 high, so
            // its foot overlaps the step by 7.4.
            float seat = Height - height - 270 * scale;
            Tween.RunReal(figure, .26 + .08 * Math.Min(place, 3), Ease.Out, t => (figure.Y, figure.Alpha) = (seat - 24 * (1 - t), t));
            Add(new Picture(x - 90, Height + 6 - height / 2 - 28, 180, 56, (canvas, _) =>
            {
                canvas.FillRound(SKRect.Create(24, 9, 152, 38), 8, Palette.Paper);
                canvas.Write(CupRanking.NameOf(row), 110, 28, 22, Palette.Ink, TextAlign.Centre, Font.SansBold, 122, fit: TextFit.OneLine);
                RankArt.Medal(canvas, place, 24, 28, .85f);
            }));
        }
    }

    private static void Paint(SKCanvas canvas, SKRect box)
    {
        using (canvas.Within(box, 16))
        {
            canvas.Panel(box, 0, 0x2A426A, 0x182947);
            canvas.GoldDisc(box.MidX, 176, 158);
            canvas.GoldLeaf(box, 16, 220, 6);
            // Reversed so that the middle step is painted last, over the edges of its neighbours.
            foreach (var (x, height, _) in Steps.Reverse())
            {
                bool first = height == Steps[0].Height;
                canvas.Panel(SKRect.Create(x - 98, box.Height - height, 196, height), 0, first ? 0xE6C283u : 0xD9AE6C, first ? 0xD9AE6Cu : 0xC6944F);
                canvas.Panel(SKRect.Create(x - 100, box.Height - height, 200, 12), 4, 0xF3DDAC);
            }
        }
        canvas.StrokeRound(box, 16, Palette.Gold, 1.5f);
    }
}
