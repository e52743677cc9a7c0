using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>After certain wins against the computer: an invitation to play people.</summary>
public sealed class OnlineInductionDialog : ColumnDialog
{
    private bool _answered;

    private OnlineInductionDialog(int level) : base(Localization.Label("online.invite"))
    {
        Back = NoButton;
        Body.Paragraph(Localization.Label("1285", level));
        Body.Buttons(
            new UiButton(Localization.Label("online.invite.no")) { Clicked = NoButton },
            new UiButton(Localization.Label("online.invite.yes"), ButtonKind.Primary) { Clicked = YesButton });
        App.Current.Quitting += NoButton;
    }

    /// <summary>The game must be in the log already. True when the invitation is due; it comes as soon as <paramref name="mayOpen"/> says so.</summary>
    public static bool Initialize(int level, bool won, Func<bool> mayOpen)
    {
        if (!won || !Holds(ServerSave.ShowOnlineInductionLevel, level)) return false;
        int wins = TaikyokuLogManager.GetKyokumenLogData().Count(game => (int)game.playerType == level && game.result == TaikyokuLogData.WIN);
        if (!Holds(ServerSave.ShowOnlineInductionCount, wins)) return false;
        if (SaveData.OnlineMaintenance == 1 || SaveData.GenerateId == "" || SaveData.OnlineServerVersion > SaveData.OnlineLocalVersion) return false;
        App.Current.Scenes.Root!.Run(Show());
        return true;

        System.Collections.IEnumerator Show()
        {
            yield return Wait.Until(mayOpen);
            // It lies over the result, which opens in the same moment.
            yield return Wait.Seconds(.6);
            new OnlineInductionDialog(level).OpenOnce();
        }
    }

    protected override void OnDestroyed()
    {
        App.Current.Quitting -= NoButton;
        base.OnDestroyed();
    }

    private static bool Holds(string list, int number) => list.Split('_').Contains(number.ToString(CultureInfo.InvariantCulture));

    private void YesButton()
    {
        Answer(0);
        TitleState.OnlineForceStart = true;
        SceneChanger.SceneChangeStart(Scene.Title);
    }

    private void NoButton() => Answer(1);

    private void Answer(int choice)
    {
        if (!_answered) GameHistory.InsertOnlineInductionHistory(choice);
        _answered = true;
        Close();
    }
}
