/*
 * Lays out a card of settings with a close button below it. Each row pairs a getter, which reads
 * the current setting, with a SettingManager method that takes the change, so the dialog holds no
 * values of its own.
 */
using Shogi.Game.Shell;
using Shogi.Game.Shell.Ui;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The settings that matter at the board, within reach of the game.</summary>
public sealed class BoardSettingDialog : UiDialog
{
    private const float Top = 100;

    public BoardSettingDialog() : base(16, 140, 688, 900, Text("title"))
    {
        var card = Sheet.Add(new SettingCard(16, Top, 656));
        card.Toggle(Icon.Sound, Text("effects"), static () => Setting.soundKoma, SettingManager.SoundKomaChenge);
        card.Toggle(Icon.Bell, Text("music"), static () => Setting.soundBGM, SettingManager.SoundBGMChenge);
        card.Toggle(Icon.Hint, Text("marks"), static () => Setting.movesMark, SettingManager.MovesMarkChenge);
        var style = card.Choice(
            Icon.Star, Text("marks.style"), [Text("marks.dots"), Text("marks.squares")], static () => Setting.goAbleMark, SettingManager.GoAbleMarkChenge);
        // The style of the marks matters only while marks are shown, so its row follows that
        // switch.
        card.Keep(() => style.Enabled = Setting.movesMark);
        // There are just two choices, so a stored speed above 1 is shown as the second: 2 becomes
        // 1.
        card.Choice(
            Icon.Fast, Text("speed"), [Text("speed.fast"), Text("speed.slow")], static () => Math.Min(1, Setting.moveSpeed), SettingManager.MoveSpeedChenge);
        card.Toggle(Icon.Flag, Text("check"), static () => Setting.outeLinePrint, SettingManager.OutePrintLineChenge);
        card.Toggle(Icon.Chart, Text("gauge"), static () => Setting.situationGauge, SettingManager.SituationGageChenge);
        card.Toggle(Icon.Check, Text("confirm"), static () => SaveData.PredictConf == 1, SettingManager.PredictConfChange);
        // The card's height is known only once its rows are in, so this must follow them. A card
        // of 600 puts the button at 724 and makes the sheet 836 high.
        float end = Top + card.Height + 24;
        Sheet.Add(new UiButton(16, end, 656, 84, Localization.Label("common.close"), ButtonKind.Primary) { Clicked = Close });
        Sheet.Height = end + 84 + 28;
        Sheet.Y = (App.CanvasHeight - Sheet.Height) / 2;
    }

    private static GameSetting Setting => ShogiSingleton.instance.gameSetting;

    private static TextSource Text(string key) => Localization.Label("setting." + key);
}
