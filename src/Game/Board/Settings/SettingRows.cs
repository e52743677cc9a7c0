/*
 * Fills a settings card with rows for sound, the board and beginners' help. A row gets a function
 * that reads the stored value and a handler that is told of a change; for sound and the board the
 * handlers come from SettingManager, while the beginner rows take theirs from the caller, who can
 * thus do more than store the value.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>Groups of settings that more than one place offers.</summary>
public static class SettingRows
{
    /// <summary>
    /// Looked up at each use, so the static functions below need not capture a setting object.
    /// </summary>
    private static GameSetting Setting => ShogiSingleton.instance.gameSetting;

    public static void AddSound(this UiSettingCard card)
    {
        card.Toggle(Icon.Sound, Text("effects"), static () => Setting.soundKoma, SettingManager.SoundKomaChenge);
        card.Toggle(Icon.Bell, Text("music"), static () => Setting.soundBGM, SettingManager.SoundBGMChenge);
    }

    /// <summary>What the board shows, and how moves are made on it.</summary>
    public static void AddBoard(this UiSettingCard card)
    {
        card.Toggle(Icon.Hint, Text("marks"), static () => Setting.movesMark, SettingManager.MovesMarkChenge);
        var style = card.Choice(
            Icon.Star, Text("marks.style"), [Text("marks.dots"), Text("marks.squares")], static () => Setting.goAbleMark, SettingManager.GoAbleMarkChenge);
        // The style of the marks can be chosen only while the marks themselves are on.
        card.Keep(() => style.Enabled = Setting.movesMark);
        card.Toggle(Icon.Flag, Text("check"), static () => Setting.outeLinePrint, SettingManager.OutePrintLineChenge);
        card.Toggle(Icon.Chart, Text("gauge"), static () => Setting.situationGauge, SettingManager.SituationGageChenge);
        card.Toggle(Icon.Check, Text("confirm"), static () => SaveData.PredictConf == 1, SettingManager.PredictConfChange);
        // The list has two entries, so a stored speed above 1 is read as 1: 0 gives fast, 1 or 3
        // gives slow.
        card.Choice(
            Icon.Fast, Text("speed"), [Text("speed.fast"), Text("speed.slow")], static () => Math.Min(1, Setting.moveSpeed), SettingManager.MoveSpeedChenge);
    }

    /// <summary>Help for beginners, as a whole and one by one.</summary>
    public static void AddBeginner(this UiSettingCard card, Action<bool> all, Action<bool> target, Action<bool> moves)
    {
        card.Toggle(Icon.Star, Text("beginner.all"), static () => SettingManager.AllBeginnerHelp, all);
        card.Toggle(Icon.Flag, Text("beginner.target"), static () => SaveData.BegConf1Target == 1, target);
        // Without a way to explain moves there is nothing to switch, so the card ends after two
        // rows.
        if (MoveDisplay.MoveType == MoveDisplaySettingType.None) return;
        // The function picks the wording from the current move type, balloon or else arrow.
        var text = new TextSource(static () =>
            Localization.GetText(MoveDisplay.MoveType == MoveDisplaySettingType.Balloon ? "setting.beginner.balloon" : "setting.beginner.arrow"));
        card.Toggle(Icon.Flip, text, static () => SettingManager.MoveHelp, moves);
    }

    private static TextSource Text(string key) => Localization.Label("setting." + key);
}
