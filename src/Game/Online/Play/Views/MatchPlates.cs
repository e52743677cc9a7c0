/*
 * Seats both players on their plates and keeps the clocks on them up to date. The constructor
 * fills the plates once; after that a handler run each frame calls Tick, which reads the match's
 * remaining times, passes them to the timers and then raises Ticked for listeners. A tap on the
 * opponent's plate is passed on as EnemyTapped.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>Both players' plates with their clocks.</summary>
internal sealed class MatchPlates : Node
{
    private readonly OnlineGameController _game;
    /// <summary>
    /// Indexed by side, 0 or 1, like the plates and Clocks.Rest, and not by own and enemy.
    /// </summary>
    private readonly OnlineTimer[] _clocks;
    private readonly Dots _thinking;

    public MatchPlates(OnlineGameController game) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _game = game;
        var plates = Add(new PlayerPlates(game));
        // Sides are 0 and 1, so 1 minus the player's side is the opponent's.
        var enemy = plates[1 - game.PersonSide];
        Seat(plates[game.PersonSide], OnlineProfile.UserInit(), PlayerFigure.Now(), FigurePictures.BlueGround);
        Seat(enemy, game.Enemy, AvatarManager.AvatarLoad(game.Enemy.icon, 1).ToFigure(), FigurePictures.WarmGround);
        _clocks = [.. Enumerable.Range(0, 2).Select(side => plates[side].Add(new OnlineTimer(104, 72) { Name = side == game.PersonSide ? "clock.own" : "clock.enemy" }))];
        _thinking = enemy.Add(new Dots());
        enemy.Add(new Tap(enemy.Box) { Name = "match.enemy", Clicked = () => Raise(EnemyTapped) });
        Attach(new EachFrame(() =>
        {
            // Nobody can read hundredths sixty times a second, and each time costs a picture.
            if (App.Current.Clock.Frame % 3 == 0) Tick();
        }));
    }

    /// <summary>The clocks have moved on.</summary>
    public event Action? Ticked;

    public event Action? EnemyTapped;

    private static void Seat(UiPlate plate, OnlineDto player, Figure figure, SKColor ground)
    {
        // Read once here, so the label keeps this rank and rate for the whole match; only its text
        // is put together on demand.
        var (rank, rate) = (OnlineProfile.Rank(player.rank), player.rate);
        plate.Player = player.name ?? "";
        plate.Level = new TextSource(() => $"{rank.Name} · {rate}");
        plate.Avatar = (canvas, box) => FigurePictures.DrawPlate(canvas, figure, box, ground, 10);
    }

    /// <summary>
    /// Runs on every third frame, and leaves the clocks at their last reading while waiting or once
    /// the sheet is shown. Ticked comes last, so listeners find the timers already updated.
    /// </summary>
    private void Tick()
    {
        // The match's clocks may belong to the next game by now.
        if (_game.Phase == MatchPhase.Waiting || _game.Presentation.Shown == Presentation.Step.Sheet) return;
        for (int side = 0; side < 2; side++) _clocks[side].UpdateTimer(_game.Match.Clocks.Rest(side), _game.ClockSide == side);
        // The dots get a time only while the opponent's clock runs; null makes them draw nothing.
        _thinking.Time = _game.ClockSide == 1 - _game.PersonSide ? _game.Clock.Time : null;
        Ticked?.Invoke();
    }

    private sealed class Dots() : Node(222, 50, 36, 16)
    {
        public double? Time { get; set => Change(ref field, value); }

        protected override void Draw(SKCanvas canvas)
        {
            if (Time is not { } time) return;
            // Each dot lags the one before it by one radian, so the pulse travels to the right.
            // The strength stays between .65 - .35 = .3 and 1.
            for (int dot = 0; dot < 3; dot++) canvas.FillCircle(6 + dot * 11, 8, 3.5f, Palette.AiMid.Fade(.65 + .35 * Math.Sin(5 * time - dot)));
        }
    }

    private sealed class Tap(SKRect box) : Button(0, 0, box.Width, box.Height)
    {
        protected override void Draw(SKCanvas canvas)
        {
            if (Hovered || Pressed) canvas.FillRound(Box, 14, Palette.Ai.Fade(Pressed ? .12 : .05));
            if (FocusSeen) canvas.FocusRing(Box, 14);
        }
    }
}
