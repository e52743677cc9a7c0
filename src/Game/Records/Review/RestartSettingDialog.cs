/*
 * Lets the user choose the opponent for playing on and hands the choice to the caller's action.
 * Open stores the record and the action and presets the controls from the record's level; the
 * start button then builds a new record with the chosen level and passes it on. The dialog itself
 * starts no game.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Asks against whom a recorded game goes on: the computer at a level, or a second person.</summary>
public sealed class RestartSettingDialog : ColumnDialog
{
    private readonly UiTabs _battleType;
    private readonly UiDropDown _level;
    private KifuData? _kifuData;
    private Action<KifuData>? _restartAction;

    public RestartSettingDialog() : base(Localization.Label("restart.title"))
    {
        _battleType = Body.Put(new UiTabs(0, 0, 0, 76, [Localization.Label("setup.computer"), Localization.Label("setup.persons")], size: 27)
        {
            Changed = CoverLevel,
        });
        // An entry's index is its level, from 0 up to and including Cpu15, so Selected can be used
        // as the level directly.
        TextSource[] levels = [.. Enumerable.Range(0, (int)PlayerType.Cpu15 + 1).Select(static level => new TextSource(() => RecordWords.Opponent(level)))];
        _level = Body.Put(new UiDropDown(0, 0, 0, 76, levels), 28);
        Body.Buttons(
            new UiButton(Localization.Label("common.cancel")) { Clicked = Close },
            new UiButton(Localization.Label("setup.start"), ButtonKind.Primary, Icon.Play) { Clicked = TapRestartButton });
    }

    /// <param name="restartAction">Gets a copy of the record with the level chosen, -1 for two persons.</param>
    public void Open(KifuData kifuData, Action<KifuData> restartAction)
    {
        (_kifuData, _restartAction) = (kifuData, restartAction);
        // A record between two persons has level -1, which becomes entry 0 here; the tab below
        // then selects two persons.
        _level.Selected = Math.Clamp(kifuData.level, 0, (int)PlayerType.Cpu15);
        _battleType.Selected = kifuData.level < 0 ? 1 : 0;
        CoverLevel();
        Open();
    }

    private void CoverLevel() => _level.Enabled = _battleType.Selected == 0;

    private void TapRestartButton()
    {
        if (_kifuData is not { } old) return;
        // The moves go into a new list, so adding or removing moves in one record leaves the
        // other's list alone.
        var game = new KifuData(
            old.id, [.. old.kifu], _battleType.Selected == 0 ? _level.Selected : -1, old.result, old.playType, old.time, old.kifu.Count, old.order, old.unique,
            old.oute_count, old.title, old.insertDataTtime, "", old.teai);
        Close();
        _restartAction?.Invoke(game);
    }
}
