using Shogi.Game.Board;
using Shogi.Game.Tsume;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Tsume;

/// <summary>A problem on the real controller against the real defender, without a screen and with nothing counted.</summary>
internal sealed class BareProblem : TsumeMode, IDisposable
{
    public BareProblem(TumeshogiData data) : base(data)
    {
        Game.Start();
        Game.NextTurnStart();
    }

    public BareProblem(string sfen, int moves, int start = 1) : this(new TumeshogiData(0, start, moves, sfen, isSfen: true))
    {
    }

    public List<bool> Ends { get; } = [];

    protected override int StageNumber => 0;

    public static BareProblem Of(TsumeShogiStage stage)
    {
        var loading = TsumeshogiDataManager.LoadAsync(stage);
        while (!loading.IsCompleted) Frame();
        return new BareProblem(loading.GetAwaiter().GetResult()!);
    }

    /// <summary>The move that the game's own answer marks, or none.</summary>
    public GameProgram.Te? Answer()
    {
        Assert.True(Game.Answer.Show());
        Until(() => !Game.Answer.IsThinking);
        var marked = Game.HintTe;
        Game.Answer.Close();
        return marked;
    }

    /// <summary>Chooses the piece and its target as taps do, and waits for the reply or the end.</summary>
    public void Play(GameProgram.Te te)
    {
        int moves = Game.log.Count;
        if (te.IsDrop) Game.InsertKoma(Game.Origin(te));
        else Game.SelectNode(Game.Origin(te));
        Game.SelectNode(Game.Panel(te._to));
        Game.AnswerPromotion(te.promote);
        Assert.Equal(te, Game.log[moves]);
        Until(() => Game.gameEnd || Game.WaitsForPerson);
    }

    public void Play(string move) => Play(Game.lastTeBuf.ToArray().Single(te => te.PrintData() == move));

    public void Until(Func<bool> condition)
    {
        for (int frames = 0; !condition(); frames++)
        {
            Assert.True(frames < 200, "The problem doesn't go on");
            Frame();
            Game.Step(.25);
        }
    }

    public override void Ended(bool solved) => Ends.Add(solved);

    public override void Leave() => throw new NotSupportedException();

    public void Dispose() => Game.Dispose();

    protected override Node Begin() => throw new NotSupportedException();

    private static void Frame()
    {
        while (!App.Current.Background.Idle) Thread.Yield();
        App.Current.Step(.25);
    }
}
