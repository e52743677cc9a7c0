/*
 * Lets the player toss five pawns and acts out the tickets won as the number that land face up.
 * Toss asks the manager for a result; when there is none, it asks for a reward clip and hands
 * ShowButton over as the callback. FurikomaAnime knows the number before anything moves, so the
 * animation never decides it. It gathers, shakes and throws the pawns, closes the dialog and then
 * has the manager show the result. _pawns and Places share one index throughout.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>Five pawns on their cloth, and the card from which they are tossed.</summary>
public sealed class TossTable : DialogOpenClose
{
    /// <summary>
    /// In seconds: a pawn's time in the air, and how much later each one leaves than the one
    /// before. Five pawns take .58 + 4 * .08 = .9.
    /// </summary>
    private const double Flight = .58, Apart = .08;

    private static readonly SKPoint Middle = new(360, 580);

    private static readonly (float X, float Y, float Turn)[] Places = [(-110, -80, -24), (106, -106, 28), (4, 4, 6), (-98, 102, 32), (124, 66, -18)];

    private readonly FurikomaManager _manager;
    private readonly Cutout[] _pawns;
    private readonly UiCard _card;
    private readonly UiButton _toss;

    public TossTable(FurikomaManager manager) : base(.78f)
    {
        _manager = manager;
        Frame.Add(new Cutout(360, 560, new("toss cloth", SKRect.Create(-330, -320, 660, 640), static canvas =>
        {
            canvas.GoldDisc(0, 0, 316);
            canvas.TossCloth(0, 20);
        })));
        Frame.Add(new Picture(250, 212, 220, 64, static (canvas, box) =>
        {
            canvas.FillRound(box, 8, Palette.Shu);
            canvas.StrokeRound(SKRect.Inflate(box, -6, -6), 5, Palette.Rgb(0xFFF5EA, .7), 1.5f);
            canvas.Write(Localization.GetText("toss.title"), box.MidX, box.MidY, 32, Palette.Rgb(0xFFF5EA), TextAlign.Centre, Font.SerifBold, 190, 3);
        }));
        _pawns = [.. Places.Select((place, i) => Frame.Add(new Cutout(Middle.X + place.X, Middle.Y + place.Y, TossArt.Pawn(up: i % 2 == 0)) { Turn = place.Turn }))];
        _card = Frame.Add(new UiCard(72, 908, 576, 272, 22));
        _card.Add(new Picture(0, 0, 576, 90, DrawRule));
        _card.Add(new UiText(288, 104, FurikomaManager.LeftText, 22, Tone.Soft, TextAlign.Centre, max: 500));
        _card.Add(new UiButton(32, 140, 176, 100, Localization.Label("common.close")) { Clicked = Close });
        _toss = _card.Add(new UiButton(224, 140, 320, 100, TextSource.Empty) { Clicked = Toss });
        _toss.Attach<FirstFocus>();
        Back = () =>
        {
            // The card is inert from the start of a toss, so going back can't cut the animation
            // short.
            if (!_card.Inert) Close();
        };
        ShowButton();
    }

    /// <summary>The number of pawns that lie face up.</summary>
    protected override string Shows => $"{_pawns.Count(static pawn => pawn.Motif.Key.Equals(TossArt.Pawn(up: true).Key))}";

    private static void DrawRule(SKCanvas canvas, SKRect box)
    {
        // Room for the three signs left of the text; signs and text are centred as one. With
        // box.MidX at 288, a rule 300 wide gives left = 288 - 220 = 68.
        const float signs = 140;
        var rule = TextLayout.Of(Localization.GetText("toss.rule"), new TextFormat(24, Font.Sans, box.Width - 48 - signs, TextAlign.Left, TextFit.OneLine));
        float left = box.MidX - (signs + rule.Width) / 2;
        TossArt.SmallPawn(canvas, left + 20, 48, 52);
        Icons.Draw(canvas, Icon.Right, left + 56, 50, 22, Palette.InkSoft, 2.4f);
        canvas.Item(ItemType.AvatarTicket, left + 98, 50, 46);
        rule.Draw(canvas, left + signs, 50, Palette.Ink);
    }

    private void ShowButton()
    {
        // Set first, because the choice below reads it to tell a toss for a clip from none left.
        _toss.Enabled = FurikomaManager.Left > 0;
        (_toss.Text, _toss.Kind, _toss.Icon, _toss.Size) = FurikomaManager.IsAtHand ? (Localization.Label("toss.play"), ButtonKind.Primary, Icon.None, 36)
            : _toss.Enabled ? (Localization.Label("toss.video"), ButtonKind.Reward, Icon.Video, 24)
            : (Localization.Label("toss.done"), ButtonKind.Primary, Icon.None, 28);
    }

    private void Toss()
    {
        if (_manager.TapGachaPlay() is { } tickets) Run(FurikomaAnime(tickets));
        else _manager.PlayReward(ShowButton);
    }

    private IEnumerator FurikomaAnime(int tickets)
    {
        var dice = RandomProvider.GetThreadRandom();
        // With 2 tickets the first two are true; the shuffle then picks which pawns show them
        // without changing how many.
        bool[] up = [.. _pawns.Select((_, i) => i < tickets)];
        dice.Shuffle(up);
        _card.Inert = true;
        // Kept because every frame overwrites Place, while the blend has to start from where the
        // pawns lay.
        var lying = Array.ConvertAll(_pawns, static pawn => pawn.Place);
        yield return Tween.RunReal(this, .25, Ease.InOut, share =>
        {
            _card.Alpha = 1 - share;
            foreach (var (i, pawn) in _pawns.Index()) pawn.Place = Cutout.Between(lying[i], InHand(i, 0), share);
        });
        SoundManager.PlaySE(SoundName.Se.SE_Furikoma);
        yield return Tween.RunReal(this, .5, Ease.Linear, share =>
        {
            // The last sine is 0 at both ends of the shake, so each pawn starts from and returns
            // to its resting turn without a jump.
            foreach (var (i, pawn) in _pawns.Index())
                (pawn.Place, pawn.Turn) = (InHand(i, share), Places[i].Turn + 14 * MathF.Sin(share * 3 * MathF.Tau + i) * MathF.Sin(share * MathF.PI));
        });
        var thrown = SKMatrix.CreateRotationDegrees(60 * dice.Next(6));
        double all = Flight + Apart * (_pawns.Length - 1);
        yield return Tween.RunReal(this, all, Ease.Linear, share =>
        {
            // Pawn 4 starts at .32 s and lands at .9 s; the 1e-6 makes up for rounding, so that it
            // reaches 1.
            for (int i = 0; i < _pawns.Length; i++) Fly(i, thrown, up[i], (float)Math.Clamp((share * all - i * Apart) / Flight + 1e-6, 0, 1));
        });
        yield return Wait.RealSeconds(1);
        yield return Tween.RunReal(this, .16, Ease.Linear, share =>
        {
            foreach (var pawn in _pawns) pawn.Opacity = 1 - share;
        });
        Close();
        _manager.ShowResult(tickets);
    }

    private static SKPoint InHand(int pawn, float shaken)
    {
        // Four full swings, 0 at both ends, so InHand(i, 0) also fits the end of the shake. Pawn 2
        // gets no sideways swing, the outer ones 16 either way.
        float swing = MathF.Sin(shaken * 4 * MathF.Tau);
        return Middle + new SKPoint(Places[pawn].X * .2f + 8 * swing * (pawn - 2), Places[pawn].Y * .2f - 26 * swing);
    }

    private void Fly(int i, SKMatrix thrown, bool up, float share)
    {
        // A pawn not yet thrown stays as the shake left it; at 0 the code below would already show
        // the face opposite its result.
        if (share < 1e-3f) return;
        var (pawn, place) = (_pawns[i], thrown.MapPoint(Places[i].X, Places[i].Y));
        // The cloth is wider than it is high.
        place.Y = Math.Clamp(place.Y, -112, 112);
        // The way slows towards landing while the turns run evenly from 3 to 0: at share .5 they
        // are .75 and 1.5.
        float way = 1 - (1 - share) * (1 - share), turns = 3 * (1 - share);
        // The faces change over at 2.5, 1.5 and .5 turns, just when Breadth is 0 and the pawn is
        // edge on. At 0 turns it shows the face given by up.
        pawn.Place = Cutout.Between(InHand(i, 0), Middle + place, way) - new SKPoint(0, 70 * MathF.Sin(share * MathF.PI));
        (pawn.Size, pawn.Turn) = (1 + .5f * MathF.Sin(share * MathF.PI), Places[i].Turn + (i % 2 == 0 ? 360 : -360) * way);
        (pawn.Breadth, pawn.Motif) = (Math.Abs(MathF.Cos(turns * MathF.PI)), TossArt.Pawn(up == ((int)(turns + .5f) % 2 == 0)));
    }
}
