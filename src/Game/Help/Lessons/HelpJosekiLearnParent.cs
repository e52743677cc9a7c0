using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Help;

/// <summary>The catalogue of lessons. The list and each lesson are fetched once a run.</summary>
public sealed class HelpJosekiLearnParent : Component
{
    private static readonly Dictionary<int, JosekiKifuDto> Fetched = [];
    private static List<JosekiMstDto> josekiDataList = [];

    private bool _opening;

    public enum TabType { None, General, Strategies, Castling, Counters, Tesuji }

    public enum ListState { Loading, Failed, Ready }

    /// <summary>The lessons that the beginner's missions ask for.</summary>
    public static IReadOnlyList<int> idList_general { get; } = [1, 2, 3, 4];

    /// <summary>The open tab; it is kept for the way back from a lesson.</summary>
    public static TabType currentTabType { get; set; }

    public static IEnumerable<JosekiMstDto> Rows => josekiDataList.Where(static row => row.play_type == (int)currentTabType);

    public ListState State { get; private set; }

    /// <summary>The list is another.</summary>
    public event Action? Changed;

    /// <summary>A lesson could not be opened.</summary>
    public event Action? Failed;

    public void SetTab(TabType tab)
    {
        currentTabType = tab == TabType.None ? TabType.General : tab;
        Changed?.Invoke();
    }

    public void Load()
    {
        if (josekiDataList.Count > 0)
        {
            Become(ListState.Ready);
            return;
        }
        Become(ListState.Loading);
        HelpCalls.GetJosekiList(reply =>
        {
            josekiDataList = [.. reply.JosekiList?.OfType<JosekiMstDto>() ?? []];
            Become(josekiDataList.Count > 0 ? ListState.Ready : ListState.Failed);
        }, () => Become(ListState.Failed));
    }

    public void KifuLoad(JosekiMstDto row)
    {
        if (_opening) return;
        _opening = true;
        if (Fetched.TryGetValue(row.id, out var game)) Open(row, game);
        else HelpCalls.GetJosekiKifu(row.id, reply => Open(row, reply.JosekiKifu), Fail);
    }

    private void Open(JosekiMstDto row, JosekiKifuDto? game)
    {
        var moves = KifuUtility.StringToLegalKifu(game?.kifu ?? "", new GameProgram().kyokumen);
        if (game is null || moves.Count == 0)
        {
            Log.Warning("手が空");
            Fail();
            return;
        }
        Fetched[row.id] = game;
        // Whoever has gone elsewhere meanwhile is left there.
        if (!Node.Alive) return;
        JosekiLearn.kifuData = new JosekiKifuData(row, game, moves);
        SaveData.SetShownJoseki(row.id, true);
        SceneChanger.SceneChangeStart(Scene.JosekiLearn);
    }

    private void Fail()
    {
        _opening = false;
        if (Node.Alive) Failed?.Invoke();
    }

    private void Become(ListState state)
    {
        State = state;
        if (Node.Alive) SetTab(currentTabType);
    }
}
