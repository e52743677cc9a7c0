using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>What the player can tell the server about the opponent, each once: good or bad, and a report.</summary>
internal sealed class EnemyRating : Node
{
    private const float Step = 104;

    public EnemyRating(float x, float y, string name, string playId, ReportNGUserDialog report) : base(x, y, ResultCard.CardWidth, 78)
    {
        var thanks = Add(new UiButton(0, 0, 2 * Step - 8, Height, Localization.Label("match.rated"), icon: Icon.Check, size: 21) { Enabled = false, Active = false });
        Tile good = Add(new Tile(0, "match.good", Icon.Good)), bad = Add(new Tile(Step, "match.bad", Icon.Bad));
        (good.Clicked, bad.Clicked) = (() => Rate(true), () => Rate(false));
        var reporting = Add(new Tile(2 * Step, "match.report", Icon.Alert) { Clicked = report.Open });
        report.Sent += () => reporting.Active = false;

        void Rate(bool well)
        {
            (good.Active, bad.Active, thanks.Active) = (false, false, true);
            OnlineServer.SendRating(well, name, playId);
        }
    }

    private sealed class Tile(float x, string key, Icon icon) : UiButton(x, 0, 96, 78, Localization.Label(key), icon: icon)
    {
        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
        {
            Icons.Draw(canvas, Icon, face.MidX, face.MidY - 13, 27, colour, 2);
            canvas.Write(Text.ToString(), face.MidX, face.MidY + 18, 19, colour, TextAlign.Centre, Font.SansBold, Width - 10, fit: TextFit.OneLine);
        }
    }
}
