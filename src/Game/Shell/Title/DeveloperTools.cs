/*
 * Holds the developer's tools as one list of labels and actions, which a dialog shows as rows. A
 * label may be a function that reads a setting or balance, so the row tells the state the next use
 * will change. The actions write directly to static settings, saved data and managers, and the
 * longer ones are the private methods below the list. Several end with TitleReturner.Title() after
 * they have changed saved data, so that the title is entered again with the new values.
 */
using System.Globalization;
using Shogi.Game.AI;
using Shogi.Game.AI.Learning;
using Shogi.Game.AI.Mates;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Events;
using Shogi.Game.LocalGame;
using Shogi.Game.Online;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>
/// What the title offers to users whom the server knows as developers. The texts stay as they are in every language: no player sees them.
/// </summary>
public static class DeveloperTools
{
    /// <summary>
    /// RateStep feeds both the labels and the actions of the two rating tools, so text and effect
    /// change together. AnalysedGames limits how many lines of the collection FindMates takes.
    /// </summary>
    private const int RateStep = 50, AnalysedGames = 1000;

    /// <summary>
    /// The list is built once, when the class is first used, and its order is that of the rows. A
    /// label given as a lambda is evaluated at each call of Text, while one given as a string stays
    /// fixed.
    /// </summary>
    public static IReadOnlyList<Tool> All { get; } =
    [
        new(static () => "CPUvsCPU " + (GameMoveController.CPUvsCPUMode ? "ON" : "OFF"), static () => GameMoveController.CPUvsCPUMode = !GameMoveController.CPUvsCPUMode),
        new(static () => "CPU 1: " + Name(GameMoveController.CPULevel1), static () => GameMoveController.CPULevel1 = Next(GameMoveController.CPULevel1)),
        new(static () => "CPU 2: " + Name(GameMoveController.CPULevel2), static () => GameMoveController.CPULevel2 = Next(GameMoveController.CPULevel2)),
        new(static () => "Handicap: " + TaikyokuSetUpManager.TeaiText(Kyokumen.SaveTeaiConfig),
            static () => Kyokumen.SaveTeaiConfig = (Kyokumen.SaveTeaiConfig + 1) % (Kyokumen.TeaiNameMaxCount + 1)),
        new(static () => "Opening: " + DozuziZivoJoseki.JosekiStrings[DozuziZivoJoseki.JosekiNumber],
            static () => DozuziZivoJoseki.JosekiChange((DozuziZivoJoseki.JosekiNumber + 1) % DozuziZivoJoseki.JosekiStrings.Length)),
        new("Start a game", NormalGameStart),
        new("Review a built-in game", static () => KansouGameController.Open(RecordBatchCheck.KifuStageData[0])),
        new("Try a played game as a mating problem", static () => SceneChanger.SceneChangeStart(Scene.TumeshogiSetUp)),
        new(static () => $"Rating +{RateStep}: {MyPageData.NowRankGet.rankString} {SaveData.OnlineRate}", static () => ChangeRate(RateStep)),
        new($"Rating -{RateStep}", static () => ChangeRate(-RateStep)),
        new("Counters of online play", static () => new OnlinePlayData().OpenOnce()),
        new(static () => $"Koban +100: {SaveData.Diamond}", static () => Get(ItemType.Diamond, 100)),
        new("Koban 99999", static () => Get(ItemType.Diamond, Math.Max(0, 99999 - SaveData.Diamond))),
        new(static () => $"Gold dust +3: {SaveData.Sakin}", static () => Get(ItemType.Sakin, 3)),
        new(static () => $"Avatar tickets +1: {SaveData.AvatarTicket}", static () => Get(ItemType.AvatarTicket, 1)),
        new("Own every part of an avatar", DebugAvatarAllBuy),
        new("Own no part of an avatar", DebugAvatarReset),
        new("Fetch the avatars' pack", static () => _ = AddressableManager.PreDownload(AddressableManager.LabelName)),
        new("Log where the packs are kept", AddressableManager.CachePathButton),
        new("Delete the packs that are kept", AddressableManager.CacheDeleteButton),
        new("Own every card frame", static () => SaveData.HaveBattleCards = string.Join('_', BattleCardMaster.CardMasterDataList.Select(static frame => frame.Id))),
        new("Own only the first card frame", static () => (SaveData.HaveBattleCards, SaveData.SetteingBattleCardID) = ("1", 1)),
        new("Fortune ready again", DivineManager.KujiDebug),
        new(static () => $"Fortune suggests: {DailyFortune.Last.recommendMode}", DivineManager.ChangeRecommendModeDebug),
        new("Login bonus at the next title", LoginBonusManager.LoginBonusDebug),
        new(static () => "Reminders within seconds " + (LocalNotificationController.check ? "ON" : "OFF"), static () => LocalNotificationController.check ^= true),
        new(static () => (SaveData.GetTopicSubscribed(Wire.PushTopics.Test) ? "Unsubscribe from" : "Subscribe to") + " the test topic", DebugSubscribeTopic),
        new("Fill the drawers of the event again", static () =>
        {
            // The title is entered again only when the reset reports success; otherwise the tool
            // just leaves a line in the log.
            if (DrawerBox.DebugResetEventBox()) TitleReturner.Title();
            else Log.Info("開催中のイベントがない");
        }),
        new("All of today's tosses again", static () =>
        {
            (SaveData.CanGachaNow, SaveData.TodayGachaCount) = (true, 0);
            TitleReturner.Title();
        }),
        new("Hint for a clip ready again", static () => SaveData.HintVideoLastUseTime = ""),
        new("Forget today's mating problems", static () =>
        {
            var today = LoginTimer.NowDateTime;
            // Month and day aren't padded, so the third of May gives a key that ends in _5_3. The
            // invariant culture keeps the digits the same in every language.
            SaveData.DailyTsumeRecord(string.Create(CultureInfo.InvariantCulture, $"{today.Year}_{today.Month}_{today.Day}"), "");
            TitleReturner.Title();
        }),
        new("Let a week pass for its report", static () =>
        {
            WeeklyReport.ElapseWeek();
            TitleReturner.Title();
        }),
        new("Begin the beginner's missions anew", static () =>
        {
            SaveData.BeginnerMissionActiveType = (int)BeginnerMissionManager.ActiveType.Auto;
            BeginnerMissionScreen.ResetProgress();
        }),
        new("Ad sample", static () => new AdMainSample().OpenOnce()),
        new("Share this screen", ShareSheet.ShareTest),
        new("Look for master data at the next title", static () => LoginTimer.TitleLoadMasterCoolTime = 0),
        new("Check the built-in records", static () => App.Current.Persistent.Run(RecordBatchCheck.CreateTest())),
        new("Find the mates of the collection's games", FindMates),
        new("Tune the evaluation on the collection's games", Learn),
        new("Write the opening book for the first player", static () => Log.Info(OpeningBookManager.Test())),
        new("Forget the master data", MasterDataController.ResetMaster),
        new("Show the loading sign", static () => LoadingOverlay.Instance.Active = true),
        new("Delete the engine", static () => MLayer.Instance.SS_DeleteEngine()),
        new("Crash", static () => new Thread(static () => throw new InvalidOperationException("A developer wanted it")).Start()),
        new("Switch these tools off", static () =>
        {
            // The flag has to be off before the title is entered again, or the new title would
            // still find it on.
            Developer.DebugMode = false;
            TitleReturner.Title();
        }),
    ];

    /// <summary>
    /// The names stand one place further on than the levels: a level with the value 0 reads
    /// playerStrings[1]. The array therefore needs one entry more than there are levels from 0 up.
    /// </summary>
    private static string Name(PlayerType level) => ShogiSingleton.playerStrings[(int)level + 1];

    /// <summary>
    /// Goes one level up and starts again at Cpu0 from Cpu15 or anything above it, so repeated use
    /// of a tool goes round.
    /// </summary>
    private static PlayerType Next(PlayerType level) => level >= PlayerType.Cpu15 ? PlayerType.Cpu0 : level + 1;

    private static void NormalGameStart()
    {
        // The handicap chosen in the list and the game's settings are shared state, so both are
        // written before the scene change starts.
        Kyokumen.SetTeaiStatus(true, Kyokumen.SaveTeaiConfig);
        ShogiSingleton.instance.gameSetting.shidouMode = false;
        SceneChanger.SceneChangeStart(Scene.NormalGame, .6f);
    }

    /// <summary>
    /// Reaches only the parts that the master list holds at this moment; with an empty list nothing
    /// happens.
    /// </summary>
    private static void DebugAvatarAllBuy()
    {
        foreach (var part in AvatarManager.AvatarMasterList) part.Own();
    }

    /// <summary>
    /// Takes ownership away in two steps: each part's purchase record, found by category and
    /// categoryID, is set to 0, and then the three saved icon strings are emptied.
    /// </summary>
    private static void DebugAvatarReset()
    {
        foreach (var part in AvatarManager.AvatarMasterList) SaveData.OnlineIconBuyRecord(part.category, part.categoryID, 0);
        SaveData.OnlineIconMale = SaveData.OnlineIconFemale = SaveData.OnlineIconWholeBody = "";
    }

    /// <summary>
    /// Asks for the opposite of the saved subscription, so one tool serves both directions. A
    /// tool's action returns nothing that could be awaited, so an IOException has to be caught and
    /// logged here; the caller couldn't see it.
    /// </summary>
    private static async void DebugSubscribeTopic()
    {
        try { await PushMessagingController.SetTopic(Wire.PushTopics.Test, !SaveData.GetTopicSubscribed(Wire.PushTopics.Test)); }
        catch (IOException exception) { Log.Error("The test topic could not be changed", exception); }
    }

    private static void ChangeRate(int by)
    {
        // The rate is written before the rank is read, so that NowRankGet is asked after the
        // change. With a rate of 1000, a step of -50 stores 950 and only then takes the index.
        SaveData.OnlineRate += by;
        SaveData.OnlineRank = MyPageData.NowRankGet.index;
    }

    /// <summary>Goes on for as long as the title is shown.</summary>
    private static void Learn() => App.Current.Scenes.Root!.Attach(new LearningManager(new AIforLearning(), Path.Combine(App.Current.Host.DataFolder, "_DebugObject")));

    /// <summary>
    /// ReadLines is lazy, so Take ends the reading after 1000 lines, and a shorter collection is
    /// simply used whole. The tester is attached to the root of the current scene before its Test
    /// is called.
    /// </summary>
    private static void FindMates() =>
        App.Current.Scenes.Root!.Attach(new CheckmateAnalyzeTester([.. File.ReadLines(Assets.PathOf(NeighborHolder.Collection)).Take(AnalysedGames)])).Test();

    /// <summary>
    /// Grants through Balances and plays the sound of a received item. The amount can be 0: with
    /// 120000 koban the tool for 99999 passes Math.Max(0, -20001), so it tops up but never takes
    /// away.
    /// </summary>
    private static void Get(ItemType item, int amount)
    {
        Balances.Grant(item, amount, default);
        SoundManager.PlaySE(SoundName.Se.SE_Item_Get);
    }

    /// <param name="Text">Asked again after every use of a tool.</param>
    public sealed record Tool(Func<string> Text, Action Run)
    {
        /// <summary>
        /// Wraps a fixed text in a function, so that the dialog reads both kinds of label in the
        /// same way.
        /// </summary>
        public Tool(string text, Action run) : this(() => text, run)
        {
        }
    }
}
