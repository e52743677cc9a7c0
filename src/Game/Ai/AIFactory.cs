using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>Makes the players. They belong to the scene that runs and go with it.</summary>
public sealed class AIFactory : Component
{
    private static AIFactory? _instance;

    /// <summary>The scene's factory, made when it is first asked for.</summary>
    public static AIFactory Instance
    {
        get
        {
            if (_instance is { Alive: true } known) return known;
            var scene = App.Current.Scenes.Root ?? App.Current.Persistent;
            return _instance = scene.Attach(new AIFactory());
        }
    }

    /// <summary>The board screen that the players made from now on play on.</summary>
    public IAiScreen? gameControllerBase { get; set; }

    public OpeningBookManager? bookManager { get; set; } = new();

    protected override void Awake() => App.Current.Quitting += StopThinking;

    protected override void OnDestroyed()
    {
        App.Current.Quitting -= StopThinking;
        StopThinking();
        if (_instance == this) _instance = null;
    }

    /// <summary>Nobody waits for the answer any more, and the app would not end before it.</summary>
    private static void StopThinking()
    {
        if (ShogiEngine.m_nEngine != 0) MLayer.Instance.GiveUpThink();
    }

    /// <summary>The player of a side.</summary>
    public AIBase Create(PlayerType playerType, int turn)
    {
        Log.Info($"turn: {turn}, type: {playerType}");
        var (ai, level) = playerType switch
        {
            PlayerType.Cpu0 => ((AIBase)new RandomAI(), 0),
            >= PlayerType.Cpu1 and <= PlayerType.Cpu7 => (new AI2(), (int)playerType - 1),
            >= PlayerType.Cpu8 and <= PlayerType.Cpu15 => (new DozuziZivoAI(), (int)playerType - 5),
            PlayerType.CheckmateCpu => (new CheckmateAI(), 0),
            _ => (new RandomAI(), -1),
        };
        if (level < 0) Log.Error("Error: AIレベルが範囲外");
        ai.bookManager = bookManager;
        return SetUp(ai, Math.Max(0, level), turn);
    }

    /// <summary>The position evaluator of a board screen.</summary>
    public AI1 GetSituationAI() => SetUp(new AI1(), 0, 0);

    /// <summary>The assistant's player, or none when its engine cannot be had.</summary>
    public VeskaronAI? CreateVeskaronAI(int level, int turn)
    {
        if (!Veskaron.VeskaronEngine.IsSupported) return null;
        var ai = SetUp(new VeskaronAI { bookManager = bookManager }, level, turn);
        if (ai.IsAvailable) return ai;
        ai.Node.Destroy();
        return null;
    }

    private T SetUp<T>(T ai, int level, int turn) where T : AIBase
    {
        Node.Add(new Node { Name = typeof(T).Name }).Attach(ai);
        ai.gameControllerBase = gameControllerBase;
        ai.Init(level, turn);
        return ai;
    }
}
