using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>A list of online games, a page at a time.</summary>
public abstract class GamePages
{
    /// <summary>How far back the lists reach.</summary>
    public const int Days = 90;

    /// <summary>Counts the questions, so that only the last one's answer is taken.</summary>
    private int _asked;

    public enum Progress { Loading, Loaded, Failed }

    /// <summary>The progress is another, and with it the records.</summary>
    public event Action? Changed;

    public Progress State { get; private set; }
    public int nowpage { get; private set; }
    public IReadOnlyList<OnlineRecordDto> Records { get; private set; } = [];

    /// <summary>The server doesn't tell whether there are more, so a full page is taken to have a next one.</summary>
    public bool HasNext => Records.Count == OnlineRecordJson.PageSize;

    public void Load() => Load(nowpage, Ask);

    public void NextProblem() => Load(nowpage + 1, Ask);

    public void PreProblem() => Load(Math.Max(0, nowpage - 1), Ask);

    /// <summary>For developers: shows the answer to any question.</summary>
    public void Show(Action<Action<OnlineRecordJson>, Action> ask) => Load(0, ask);

    protected abstract void Ask(Action<OnlineRecordJson> success, Action failure);

    private void Load(int page, Action<Action<OnlineRecordJson>, Action> ask)
    {
        int question = ++_asked;
        nowpage = page;
        Become(Progress.Loading, []);
        ask(reply => Become(Progress.Loaded, [.. reply.onlineRecordList?.OfType<OnlineRecordDto>() ?? []]), () => Become(Progress.Failed, []));

        void Become(Progress state, OnlineRecordDto[] records)
        {
            if (question != _asked) return;
            (State, Records) = (state, records);
            Changed?.Invoke();
        }
    }
}
