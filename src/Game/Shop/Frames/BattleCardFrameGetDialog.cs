using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shop;

/// <summary>Announces frames that the player has earned.</summary>
public sealed class BattleCardFrameGetDialog : RewardDialog
{
    public const string BattleCardRewardIDKey = "3jc5jiEy9Xgx";

    /// <summary>The server may want the frame of this rank put to use at once, so that a newcomer sees what frames are.</summary>
    private const int AutoChangeRank = 5;

    private readonly FrameGrid _grid;
    private Action? _closeAction;

    public BattleCardFrameGetDialog() : base(Localization.Label("frames.got"))
    {
        _grid = Body.Put(new FrameGrid(Sheet.Width));
        Body.Paragraph(Localization.Label("frames.got.text"), gap: 4);
        Body.Buttons(CloseButton());
        Closed += () => Interlocked.Exchange(ref _closeAction, null)?.Invoke();
    }

    /// <summary>Frames that haven't been announced yet, joined by "_".</summary>
    public static string BattleCardRewardID { get => SaveKeys.Text(BattleCardRewardIDKey); set => SaveKeys.SetNow(BattleCardRewardIDKey, value); }

    public static bool IsShowBattleCard => BattleCardRewardID != "";

    private static bool AutoChange => ServerSave.BattleCardAutoChange == 1 || (ServerSave.BattleCardAutoChange > 0 && Developer.DebugMode);

    /// <summary>Gives the player the frames that the online rank has earned, and tells which are new.</summary>
    public static List<int> GetNewGetFrameID() =>
        BattleCardMaster.Grant(BattleCardMaster.CardMasterDataList.Where(static frame => frame.GetType == 0 && frame.Index <= SaveData.OnlineRank).Select(static frame => frame.Id));

    /// <summary>Puts a frame to use.</summary>
    public static void ChangeCard(int id)
    {
        if (id == -1) return;
        SaveData.SetteingBattleCardID = id;
        OnlineServer.UpdateAll();
    }

    /// <param name="ids">Null for those that wait to be announced.</param>
    /// <param name="closeAction">Runs exactly once: when the dialog has gone, or at once when there is nothing to show.</param>
    public void Open(IReadOnlyList<int>? ids, Action? closeAction)
    {
        BattleCardData[] frames = [.. (ids ?? TakePending()).Select(BattleCardMaster.Find).OfType<BattleCardData>()];
        if (frames.Length == 0)
        {
            closeAction?.Invoke();
            return;
        }
        BattleCardRewardID = "";
        _closeAction += closeAction;
        _grid.Show([.. frames.Select(static frame =>
        {
            var picture = new CardFrame(0, 0, 0, 0);
            picture.SetFrame(frame.Id);
            picture.Add(new UiText(FrameGrid.FrameWidth / 2, FrameGrid.FrameHeight / 2, frame.Rank, 32, Art.Palette.Ink, TextAlign.Centre, Font.SerifBold, 200));
            return picture;
        })]);
        if (AutoChange && BattleCardMaster.CardMasterDataList.FirstOrDefault(static frame => frame.Index == AutoChangeRank) is { } first && frames.Contains(first))
            ChangeCard(first.Id);
        Open();
    }

    /// <summary>What can't be read or shown now never will be, so it doesn't stay either.</summary>
    private static List<int> TakePending()
    {
        if (!IsShowBattleCard) return [];
        var ids = TypeConverter.ParseStringToIntList(BattleCardRewardID, '_');
        if (ids.Count == 0) Log.Error("対局カード報酬情報が不正");
        BattleCardRewardID = "";
        return ids;
    }
}
