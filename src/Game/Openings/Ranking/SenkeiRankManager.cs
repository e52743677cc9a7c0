using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Openings;

/// <summary>The formations of everybody's online games, ranked by how often they are played or by how often they win.</summary>
public sealed class SenkeiRankManager
{
    private List<SenkeiRateDto> _rows = [];
    private int _totleCount;

    public enum Order { Count, WinRate }

    public enum Progress { Loading, Loaded, Failed }

    /// <summary>The progress or the lines are others.</summary>
    public event Action? Changed;

    /// <summary>The formation whose games were last asked for.</summary>
    public static int OpenSenkei_ID { get; set; }

    public Progress State { get; private set; }
    public Order nowOrder { get; private set; }

    /// <summary>From the first rank down. The value, 0 to 1, is the share of all games or the win rate, whichever the order goes by.</summary>
    public IReadOnlyList<(int Id, float Value)> Lines { get; private set; } = [];

    public static void SenkeiListScene(int id)
    {
        OpenSenkei_ID = id;
        SceneChanger.SceneChangeStart(Scene.OnlineSenkeiKifu);
    }

    public void Start() => SenkeiRate.GetSenkeiRateList(0, reply => Show(reply.senkeiRateList ?? []), () =>
    {
        State = Progress.Failed;
        Changed?.Invoke();
    });

    public void Show(IReadOnlyList<SenkeiRateDto> rows)
    {
        _totleCount = rows.FirstOrDefault(static row => row.senkei_id == 0)?.count ?? 0;
        _rows = [.. rows.Where(static row => row.senkei_id != 0)];
        State = Progress.Loaded;
        OrderBy(nowOrder);
    }

    public void OrderBy(Order order)
    {
        nowOrder = order;
        Func<SenkeiRateDto, float> key = order == Order.Count ? static row => row.count : static row => Share(row.win, row.count);
        // Not a stable sort: these exchanges decide the order of ties.
        for (int i = 0; i < _rows.Count; i++)
            for (int j = i; j < _rows.Count; j++)
                if (key(_rows[i]) < key(_rows[j])) (_rows[i], _rows[j]) = (_rows[j], _rows[i]);
        Lines = [.. _rows.Select(row => (row.senkei_id, order == Order.Count ? Share(row.count, _totleCount) : key(row)))];
        Changed?.Invoke();
    }

    private static float Share(int part, int whole) => part > 0 && whole > 0 ? (float)part / whole : 0;
}
