using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>Greetings at the table: the button, the three to choose from over the player's tray, and a balloon for each player.</summary>
internal sealed class GreetingMenu : Node
{
    public GreetingMenu(OnlineGameController game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        var own = Add(new Remark(304, 1030, 344, 72, new SKPoint(-16, 36)) { Size = 26, Name = "said.own" });
        var enemy = Add(new Remark(72, 120, 344, 72, new SKPoint(360, 36)) { Size = 26, Name = "said.enemy" });
        var menu = Add(new Remark(284, 1006, 428, 122, new SKPoint(344, 136)) { Colours = (Palette.AiTint, Palette.AiMid, Palette.Ink), Touchable = true });
        for (int i = 0; i < Greetings.Count; i++) menu.Add(new GreetingButton(game, i, 8 + 140 * i, 9, 132, 104, 20));
        var open = Add(new Tool("match.greet", Icon.Talk, () => menu.Active = !menu.Active) { Size = 23 });
        open.SetBox(544, 1146, 168, 96);
        game.Greetings.Said += greeting =>
        {
            menu.Active = false;
            if (!game.gameEnd) own.Mention(Greetings.Words(greeting));
        };
        game.Greetings.Heard += greeting =>
        {
            if (!game.gameEnd) enemy.Mention(Greetings.Words(greeting));
        };
        open.Enabled = false;
        this.Follow(game, () =>
        {
            if (open.Enabled != game.Greetings.AreOffered) menu.Active = (open.Enabled = game.Greetings.AreOffered) && !game.comebacked;
            // The tray under it may be needed for a study.
            if (game.HasSelection) menu.Active = false;
        });
    }
}
