using System.Collections;
using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The cup: its rules, the player's standing in it, and the prize after its end.</summary>
public static class CupEventManager
{
    private static readonly HandOver<MessagePackObjectBase> Receipt = new("cup", static (_, form) =>
    {
        PayPrize(int.Parse(form["koban"], CultureInfo.InvariantCulture));
        if (form.GetValueOrDefault("prize") is { Length: > 0 } prize) SaveData.CupPrizeUnseen = prize;
    })
    {
        IsOwed = static _ => true,
    };

    private static bool reporting;

    public static CupEventDto? cupEventDto { get; private set; }
    public static List<CupEventRewardDto> cupEventRewardDtoList { get; private set; } = [];
    public static UserCupEventDto userCupEventDto { get; private set; } = new();

    /// <summary>By the server's time in the reply that brought it.</summary>
    public static bool IsOnShow { get; private set; }

    /// <summary>The player has played enough to have a rank.</summary>
    public static bool IsRanked => userCupEventDto.play_count >= cupEventDto?.need_matches;

    /// <summary>A prize waits, or has been credited and never shown.</summary>
    public static bool IsShowRewardDialog => SaveData.CupPrizeUnseen != "" || IsPrizeWaiting;

    /// <summary>Never by a standing from before the end, which a failed fetch leaves behind: the prize can be collected only once.</summary>
    private static bool IsPrizeWaiting => cupEventDto is not null && cupEventRewardDtoList.Count > 0 && !IsOnShow && HasEnded && userCupEventDto.rank == 0;

    /// <summary>The band that covers the player's rank most closely.</summary>
    public static CupEventRewardDto? Band =>
        cupEventRewardDtoList.Where(static band => userCupEventDto.rank_number > 0 && band.rank >= userCupEventDto.rank_number).MinBy(static band => band.rank)
        ?? cupEventRewardDtoList.Find(static band => band.rank == 0);

    /// <summary>Its last second still belongs to it.</summary>
    private static bool HasEnded => ServerZone.Now - cupEventDto!.end_datetime >= TimeSpan.FromSeconds(1);

    private static Field EventId => ("event_id", cupEventDto!.event_id);
    private static Field NeedMatches => ("need_matches", cupEventDto!.need_matches);

    public static void Initialize(CupEventJson cup, DateTime serverTime)
    {
        (cupEventDto, userCupEventDto) = (cup.cupEventDto, cup.userCupEventDto ?? new());
        cupEventRewardDtoList = cup.cupEventRewardDtoList?.FindAll(static band => band is not null) ?? [];
        IsOnShow = serverTime <= cupEventDto?.end_datetime;
        CupEventPointChangeDialog.Remember();
    }

    /// <summary>Sends a game that is long enough. A short one is only explained to the player.</summary>
    public static void ReportGame(Outcome outcome, int moves)
    {
        CupEventPointChangeDialog.ShowFlag = false;
        if (cupEventDto is not { } cup || HasEnded) return;
        int points = outcome switch { Outcome.Won => cup.win_point, Outcome.Lost => cup.lose_point, _ => cup.draw_point }, games = userCupEventDto.play_count;
        reporting = moves >= cup.need_turns;
        if (!reporting) CupEventPointChangeDialog.ShowFlag = true;
        else UpdateUserData(Math.Max(0, userCupEventDto.get_point + points), userCupEventDto.play_count + 1, Answered, static () => reporting = false);

        void Answered(UserCupEventJson _)
        {
            // The title has learned of a game that ended while the player was away, and nobody has been shown its points.
            if (userCupEventDto.play_count == games) CupEventPointChangeDialog.Forget(points);
            (reporting, CupEventPointChangeDialog.ShowFlag) = (false, true);
        }
    }

    /// <summary>Waits for the answer to the report and shows it. Without one there is nothing to show.</summary>
    public static void OpenPointChangeDialog(int turns, Action next)
    {
        Steps().Then(next);

        IEnumerator Steps()
        {
            yield return Wait.While(static () => reporting);
            if (CupEventPointChangeDialog.ShowFlag) yield return new CupEventPointChangeDialog(turns).Shown();
        }
    }

    public static void UpdateUserData(int totalPoint, int playCount, Action<UserCupEventJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest<UserCupEventJson>(Url.CupEvent("UpdateUserData"),
        [
            Field.GenerateId, EventId, Field.Debug, ("user_name", SaveData.UserName), ("avatar", SaveData.OnlineIcon), ("play_count", playCount),
            ("get_point", totalPoint), NeedMatches,
        ], reply =>
        {
            userCupEventDto = reply.userCupEventDto ?? userCupEventDto;
            success?.Invoke(reply);
        }, failure);

    public static void GetRankingCupEvent(Action<CupEventRankingJson> success, Action failure) =>
        WebRequestExtensions.SendWebRequest(Url.CupEvent("GetRankingCupEvent"), [EventId, NeedMatches], success, failure);

    /// <summary>Collects the prize and shows it. <paramref name="closeAction"/> runs once on every path, also when the screen has been left.</summary>
    /// <param name="debug">For developers: the server isn't asked.</param>
    public static void OpenRewardDialog(bool debug, Action? closeAction)
    {
        if (!debug && SaveData.CupPrizeUnseen != "")
        {
            ShowPrize(closeAction);
            return;
        }
        if (cupEventDto is null || Band is not { } band)
        {
            closeAction?.Invoke();
            return;
        }
        var (own, ranked, screen) = (userCupEventDto, debug || IsRanked, App.Current.Scenes.Root);
        int koban = ranked && band.item_type == (int)ItemType.Diamond ? Math.Max(0, band.item_volume) : 0;
        string prize = ranked ? Numbers.Join('_', own.rank_number, own.get_point, band.rank, band.item_volume) : "";
        if (debug)
        {
            PayPrize(koban);
            SaveData.CupPrizeUnseen = prize;
            Show();
        }
        else Receipt.Send(Url.CupEvent("ReceivedReward"), [Field.GenerateId, EventId, NeedMatches], _ => Show(), () =>
        {
            // The title's own call for it may just have been answered.
            if (SaveData.CupPrizeUnseen != "") Show();
            else closeAction?.Invoke();
        }, [("koban", koban), ("prize", prize)]);

        void Show()
        {
            own.rank = ranked ? own.rank_number : -1;
            if (!debug) FetchNextCup();
            if (screen is { Alive: true }) ShowPrize(closeAction);
            else closeAction?.Invoke();
        }
    }

    /// <summary>Sees to a prize whose reply was lost.</summary>
    internal static void ResumeReceipt() => Receipt.Resume();

    private static void PayPrize(int koban) => Balances.Grant(ItemType.Diamond, koban, new Reason((int)GameHistory.DiamondGetType.CupEvent));

    /// <summary>The server held the running cup back while this one's prize was waiting.</summary>
    private static void FetchNextCup() => UserEventConnection.GetUserEventMasterList(static reply =>
    {
        if (reply.cupEventJson is { cupEventDto: not null } cup) Initialize(cup, DateTimeConverter.StringToDateTime(reply.serverDateTime));
    });

    /// <summary>Shows what has been credited, as it was then. It stays unseen until its dialog has been closed.</summary>
    private static void ShowPrize(Action? closeAction)
    {
        if (Numbers.Split(SaveData.CupPrizeUnseen, '_') is not [var rank, var points, var band, var koban])
        {
            SaveData.CupPrizeUnseen = "";
            closeAction?.Invoke();
            return;
        }
        var note = new TextSource(() => Localization.GetText("cup.final", Places.Of(rank), points,
            band == 0 ? Localization.GetText("1457") : Localization.GetText("1456", band)));
        var dialog = new PrizeDialog(Localization.Label("cup.over"), [new Prize(ItemType.Diamond, koban)], note);
        dialog.Closed += static () => SaveData.CupPrizeUnseen = "";
        dialog.Closed += closeAction;
        dialog.OpenOnce();
    }
}
