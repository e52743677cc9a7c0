/*
 * Lays out the player's page from top to bottom: certificate, four figures of online play, recent
 * results and buttons. Each block's y follows from the one above, so a change of height moves what
 * comes below it. The constructor reads the figures once, whereas the certificate reads its texts
 * when drawn. The two dialogs work back on the certificate, through its Invalidate and its
 * cardFrame.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The player's own page.</summary>
internal sealed class MyPageScreen : Node
{
    private readonly Certificate _certificate;

    public MyPageScreen() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        Add(new UiHeader(Localization.Label("mypage.title")) { Back = SceneChanger.SceneBack });
        Attach(new Returner());
        // Needed before AddButtons, which hands the certificate to both dialogs.
        _certificate = Add(new Certificate());
        Node[] numbers =
        [
            new Number("mypage.games", SaveData.OnlineCountAll, ""), new Number("mypage.wins", SaveData.OnlineCountWin, ""),
            new Number("mypage.percent", MyPageManager.WinPercent, "%"), new Number("mypage.streak", SaveData.OnlineWinConsective, ""),
        ];
        Add(new UiSection(32, 598, Localization.Label("mypage.online")));
        float y = this.AddRows(numbers, numbers.Length, 622, 116);
        var results = Add(new ResultsCard(y + 16, 196));
        AddButtons(results.Y + results.Height + 34);
    }

    private void AddButtons(float y)
    {
        // The certificate reads the name while drawing, so it only has to be drawn again after a
        // confirmed name.
        var rename = new NameDialog { Registered = _certificate.Invalidate };
        var frames = new BattleCardChangeDialog(_certificate.cardFrame);
        var buttons = new List<UiButton>();
        AddWay("mypage.avatar", Scene.AvatarChange, Icon.Avatar);
        AddWay("mypage.shop", Scene.AvatarShop, Icon.Cart);
        // Only the button depends on this check; the dialog is built and added either way.
        if (CardFrame.CheckAddressableAvailable())
            buttons.Add(new UiButton(0, 0, 0, 0, Localization.Label("frames.open"), ButtonKind.Normal, Icon.Frame) { Clicked = frames.Open });
        buttons.Add(new UiButton(0, 0, 0, 0, Localization.Label("mypage.rename"), ButtonKind.Normal, Icon.Pen) { Clicked = rename.Open });
        AddWay("mypage.records", Scene.Record, Icon.Scroll);
        // Goes by position: whatever is added first becomes the primary button, here the avatar's.
        buttons[0].Kind = ButtonKind.Primary;
        // With the frames button there are five and AddRows gets 3; without it there are four and
        // it gets 2.
        this.AddRows(buttons, buttons.Count > 4 ? 3 : 2, y, 104, 20);
        UiButton.ShareSize([.. buttons]);
        Add(rename);
        Add(frames);

        void AddWay(string key, string scene, Icon icon) =>
            buttons.Add(new UiButton(0, 0, 0, 0, Localization.Label(key), ButtonKind.Normal, icon) { Clicked = () => SceneChanger.SceneChangeStart(scene) });
    }

    /// <summary>
    /// Made without position or size, since AddRows places it. The value is fixed at construction.
    /// </summary>
    private sealed class Number(string key, int value, string unit) : UiCard(0, 0, 0, 0, 14)
    {
        protected override void Draw(SKCanvas canvas)
        {
            base.Draw(canvas);
            canvas.Write(Localization.GetText(key), Width / 2, 31, 20, Palette.InkSoft, TextAlign.Centre, max: Width - 16);
            canvas.Write(value.ToString(CultureInfo.InvariantCulture) + unit, Width / 2, 74, 38, Palette.Ink, TextAlign.Centre, Font.SerifBold, Width - 16, fit: TextFit.OneLine);
        }
    }
}
