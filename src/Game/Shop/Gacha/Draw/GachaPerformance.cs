/*
 * Plays the show for a draw as one coroutine: Play rocks the box until a tap, OpenBox sends the
 * pieces up and on to their places, and Reveal turns them into cards one after another. Now and
 * _isSkip are the state it shares with the buttons: a tap moves the phase on, and a skip makes
 * each remaining Move jump to its end pose. Nothing is paid or given here. Only closing from the
 * Finished phase clears the saved draw, so one that is broken off earlier is still kept.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Ui.SoundName;
using Flight = Shogi.Game.Shop.GachaEffectPiece.Flight;

namespace Shogi.Game.Shop;

/// <summary>Shows a draw that is booked already: the box waits for a tap, pieces rise from it and turn into cards. It can be skipped at any moment.</summary>
public sealed class GachaPerformance : DialogOpenClose
{
    /// <summary>
    /// In seconds: the rise of one piece, the delay between the starts of two neighbours, and one
    /// turn of a piece or card.
    /// </summary>
    private const double Rising = .5, Apart = .06, Turning = .24;

    /// <summary>
    /// Where each piece hangs over the box. It shares its index with Places, so both need the same
    /// length.
    /// </summary>
    private static readonly Flight[] Fan =
    [
        new(new(112, 560), 92, -34), new(new(176, 404), 104, -22), new(new(218, 690), 84, -24), new(new(270, 536), 92, -10), new(new(364, 340), 116, 3),
        new(new(366, 722), 80, 6), new(new(452, 560), 100, 12), new(new(506, 704), 84, 24), new(new(612, 566), 92, 32), new(new(552, 404), 104, 20),
    ];

    /// <summary>
    /// Columns are half steps of 110, which sets the rows of three and two off against each other.
    /// Cards in a row are 220 apart and 200 wide, rows 250 apart and 228 high.
    /// </summary>
    private static readonly (int Column, int Row)[] Places = [(0, 0), (2, 0), (4, 0), (1, 1), (3, 1), (0, 2), (2, 2), (4, 2), (1, 3), (3, 3)];

    private readonly GachaStage _stage;
    private readonly GachaSparks _sparks;
    private readonly GachaEffectPiece[] _pieces;
    private readonly HashSet<GachaEffectPiece> _rainbows = [];
    private readonly UiText _title, _prompt;
    private readonly Button _screen, _skip;
    private readonly Node _behind;
    private bool _isSkip;

    /// <param name="behind">Isn't drawn while it is covered.</param>
    public GachaPerformance(IReadOnlyList<GachaResult> results, int promotePercent, Node behind) : base(0)
    {
        var dice = RandomProvider.GetThreadRandom();
        // Max passes over results without a class and goes by the order of the enum. Silver stands
        // in when there is no class at all.
        var best = results.Max(static result => result.Class) ?? GachaClass.Silver;
        // Thrown once for the whole draw, so its rainbow pieces are either all disguised or all
        // shown openly. With 30 the throws 0 to 29 count; 0 never promotes and 100 always does.
        bool promoted = best == GachaClass.Rainbow && dice.Next(100) < promotePercent;
        (_behind, BackFilter.Alpha) = (behind, 0);
        _stage = Frame.Add(new GachaStage());
        // Piece also notes the rainbow ones in _rainbows while this list is being filled. Take
        // keeps the index within Fan and Places.
        _pieces = [.. results.Take(Places.Length).Select((result, i) => Frame.Add(Piece(result, i)))];
        // With a promotion to come the sparks are gold, as rainbow ones would give it away.
        _sparks = Frame.Add(new GachaSparks(promoted ? GachaClass.Gold : best) { X = 360, Y = 640, Spread = new(340, 470) });
        _title = Frame.Add(new UiText(360, 92, Localization.Label("gacha.result"), 38, Palette.Rgb(0xF5EEDF), TextAlign.Centre, Font.SerifBold, 600) { Tracking = 4, Alpha = 0 });
        _prompt = Frame.Add(new UiText(360, 1204, Localization.Label("gacha.tap"), 24, Palette.GoldOnDark, TextAlign.Centre, Font.SansBold, 600));
        _screen = Frame.Add(new Button(0, 0, Width, Height) { Name = "gacha.screen", Clicked = OnScreenTap });
        _screen.Attach<FirstFocus>();
        _skip = Frame.Add(new UiButton(512, 24, 184, 76, Localization.Label("common.skip"), ButtonKind.Normal, Icon.Fast, 24) { Clicked = () => _isSkip = true });
        // The first press only skips. Once all is finished, a press counts as a tap on the screen
        // and closes.
        Back = () =>
        {
            _isSkip = true;
            if (Now == Phase.Finished) OnScreenTap();
        };

        GachaEffectPiece Piece(GachaResult result, int i)
        {
            bool rainbow = result.Class == GachaClass.Rainbow;
            // Next(2) yields 0 or 1, which is Silver or Gold.
            GachaClass? disguise = promoted && rainbow ? (GachaClass)dice.Next(2) : null;
            var piece = results.Count == 1
                ? new GachaEffectPiece(result, disguise, new(new(360, 520), 170, 0), new(360, 620), 1.8f)
                : new GachaEffectPiece(result, disguise, rainbow && !promoted ? Fan[i] with { Height = Fan[i].Height * 1.4f } : Fan[i],
                    new SKPoint(140 + Places[i].Column * 110, 280 + Places[i].Row * 250), 1);
            if (rainbow) _rainbows.Add(piece);
            return piece;
        }
    }

    /// <summary>
    /// It only moves forward: a tap or a skip ends Waiting, and the end of Play sets Finished.
    /// </summary>
    public enum Phase { Waiting, Opening, Finished }

    public Phase Now { get; private set; }

    protected override string Shows => Now.ToString();

    protected override double Rest => 0;

    public override void Open()
    {
        base.Open();
        Run(Play());
    }

    protected override void Pose(float part)
    {
        Frame.Alpha = part;
        // Hidden only when fully covered, and back with the first step of closing. The node may
        // have been destroyed in the meantime.
        if (_behind.Alive) _behind.Alpha = part < 1 ? 1 : 0;
    }

    private void OnScreenTap()
    {
        // The tap that opens the box stops at the next check, so it can't close the dialog as
        // well. Taps during Opening do nothing.
        if (Now == Phase.Waiting) Now = Phase.Opening;
        if (Now != Phase.Finished) return;
        GachaController.ResetSaveData();
        Close();
    }

    private IEnumerator Play()
    {
        Sound(Se.SE_Gacha_Wait);
        bool special = _pieces.Any(static piece => piece.IsSpecial);
        // A tap ends this loop by changing Now. A skip leaves Now at Waiting, which is why the
        // phase is set again after the loop.
        for (var (time, frame) = (0.0, 0); Now == Phase.Waiting && !_isSkip; time += App.Current.Clock.RealDelta)
        {
            _stage.Rock(time, special);
            _sparks.Time = (float)time;
            // The cards are painted now, one a frame, while nothing moves fast.
            if (frame < _pieces.Length) _pieces[frame++].Icon.Active = true;
            yield return null;
        }
        (Now, _prompt.Active) = (Phase.Opening, false);
        yield return OpenBox();
        foreach (var piece in _pieces) yield return Reveal(piece);
        _skip.Active = false;
        yield return Move(.2, share =>
        {
            _title.Alpha = share;
            _stage.Celebrate(share);
        });
        // These tweens run by themselves and Play doesn't wait for them, so the dialog can be
        // closed while duplicates are still turning.
        foreach (var piece in _pieces) piece.Icon.StartZevovuAnimation(after: .4);
        (Now, _prompt.Active, _prompt.Text) = (Phase.Finished, true, Localization.Label("gacha.tap.close"));
        // The skip button has just gone and may have held the focus.
        App.Current.Input.SetFocus(_screen, visible: false);
    }

    private IEnumerator OpenBox()
    {
        Sound(Se.SE_Gacha_Open_Box);
        yield return Move(.4, _stage.Open);
        Sound(Se.SE_Gacha_Appear_Item);
        double all = Rising + Apart * (_pieces.Length - 1);
        yield return Move(all, share =>
        {
            // The share of the whole is turned into seconds and then into the share of each piece.
            // With ten pieces the whole lasts 1.04; halfway, at .52, the piece with index 3
            // started at .18 and has risen .34 / .5 = .68.
            foreach (var (i, piece) in _pieces.Index()) piece.Rise((float)Math.Clamp((share * all - i * Apart) / Rising, 0, 1));
        });
        yield return Move(.5);
        _sparks.Active = false;
        yield return Move(.3, share =>
        {
            _stage.Clear(share);
            foreach (var piece in _pieces) piece.Glide(Ease.InOut(share));
        });
    }

    private IEnumerator Reveal(GachaEffectPiece piece)
    {
        if (piece.IsSpecial)
        {
            Sound(Se.SE_Gacha_Promote);
            yield return Move(.4, piece.Shiver);
            yield return Move(Turning, piece.Promote);
        }
        // Comes after the promotion, so that a disguised piece isn't given away. Rainbow pieces
        // without a disguise get their sparks here too.
        if (_rainbows.Contains(piece)) Sparkle(piece.Icon);
        if (piece.IsSpecial) yield return Move(.4);
        Sound(Se.SE_Gacha_Open_Item);
        yield return Move(Turning, piece.Open);
    }

    private void Sparkle(Node card)
    {
        float reach = _pieces.Length == 1 ? 310 : 170;
        var sparks = Frame.Add(new GachaSparks(GachaClass.Rainbow) { X = card.X, Y = card.Y, Spread = new(reach, reach * 1.1f), Once = true });
        // Lives apart from Play: it goes on while the next pieces open, isn't shortened by a skip,
        // and destroys its sparks at the end.
        Tween.RunReal(sparks, GachaSparks.OneRound, Ease.Linear, share => sparks.Time = share * (float)GachaSparks.OneRound, sparks.Destroy);
    }

    /// <summary>A skip takes this motion and all later ones to their ends.</summary>
    private IEnumerator Move(double seconds, Action<float>? pose = null)
    {
        for (double time = 0; time < seconds && !_isSkip; time += App.Current.Clock.RealDelta)
        {
            pose?.Invoke((float)(time / seconds));
            if (_sparks.Active) _sparks.Time += (float)App.Current.Clock.RealDelta;
            yield return null;
        }
        // After a skip this may be the only call a pose gets, so each must reach its full end
        // state from 1 alone, as Promote does by changing the motif at any share from .5 up.
        pose?.Invoke(1);
    }

    private void Sound(Se effect)
    {
        // Also in the frame of a tap, which has a sound of its own.
        if (!_isSkip) SoundManager.CallSE((int)effect);
    }
}
