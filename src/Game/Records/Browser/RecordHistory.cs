using Shogi.Game.Openings;
using Shogi.Game.Ui;

namespace Shogi.Game.Records;

/// <summary>
/// The ways between the lists of games. One list leads to the next without end, in the same two scenes, so the names of the scenes
/// can't tell the way back. Every list screen adds itself when it starts; going back takes off the one that is returned to as well.
/// </summary>
public static class RecordHistory
{
    private static readonly List<OnlineRecordData> Opened = [];

    /// <summary>What the next list screen shows, if the way to it leads through here.</summary>
    private static OnlineRecordData? next;

    /// <summary>The lists on the way here, the one on the screen last.</summary>
    public static IReadOnlyList<OnlineRecordData> opendRireki => Opened;

    /// <summary>For a list screen that starts: what it is to show. One that is reached by any other road begins a new way.</summary>
    /// <param name="otherwise">What it shows then.</param>
    public static OnlineRecordData Enter(OnlineRecordData otherwise)
    {
        if (next is null || SceneOf(next) != SceneOf(otherwise))
        {
            Opened.Clear();
            next = otherwise;
        }
        Opened.Add(next);
        next = null;
        return Opened[^1];
    }

    /// <summary>Leads on to the games of a player or of a formation.</summary>
    public static void Open(OnlineRecordData list)
    {
        if (SceneChanger.IsChanging) return;
        if (list.senkeiID is null) OnOffLineKifuManager.currentTabType = KifuPlaySetUpManager.TabType.Online;
        Show(list);
    }

    /// <summary>Begins anew with the user's own online games.</summary>
    public static void OpenOnlineRecordScene() => SceneChanger.SceneChangeStart(Scene.OnlineRecord);

    /// <summary>From a review to the list or tab that it was opened from.</summary>
    public static void Return()
    {
        if (!SceneChanger.IsChanging) Show(TakeLast() ?? OnlineRecordData.Own);
    }

    /// <summary>From a list to the one before it.</summary>
    /// <param name="leave">The way out of the first list.</param>
    public static void Back(Action leave)
    {
        if (SceneChanger.IsChanging) return;
        TakeLast();
        if (TakeLast() is { } before) Open(before);
        else leave();
    }

    private static OnlineRecordData? TakeLast()
    {
        if (Opened is not [.., var last]) return null;
        Opened.RemoveAt(Opened.Count - 1);
        return last;
    }

    private static void Show(OnlineRecordData list)
    {
        next = list;
        // The set-up of a new game finds its way back by the scene's name alone.
        if (list.senkeiID is { } id) SenkeiRankManager.OpenSenkei_ID = id;
        SceneChanger.SceneChangeStart(SceneOf(list));
    }

    private static string SceneOf(OnlineRecordData list) => list.senkeiID is null ? Scene.KifuplaySetUp : Scene.OnlineSenkeiKifu;
}
