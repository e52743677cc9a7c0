using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Help;

/// <summary>The board of a lesson: its own moves forth and back, and what is said about each.</summary>
public sealed class JosekiLearn(JosekiKifuData lesson) : GameControllerBase
{
    /// <summary>The lesson of the next scene.</summary>
    public static JosekiKifuData? kifuData { get; set; }

    public JosekiKifuData Lesson => lesson;

    public RecordSteps Steps => Record!;

    public string Message => lesson.Message(Steps.Turn - Steps.First);

    public string TurnText => $"{Steps.Turn - Steps.First + 1} / {Steps.Last - Steps.First + 1}";

    public static void Retry()
    {
        SceneChanger.FadeOffFlg = true;
        App.Current.Scenes.Load(Scene.JosekiLearn);
    }

    public override void Start()
    {
        SaveData.JosekiLearnShownRecord(lesson.Row.id, 1);
        SaveData.Store.FlushSoon();
        base.Start();
        ShowRecord(lesson.Moves, first: lesson.Game.start_turn, last: lesson.Game.move_count);
    }

    public override void PlayerTypeInitialize() =>
        (playerTypes[0], playerTypes[1]) = lesson.Game.play_order == 0 ? (PlayerType.Player, PlayerType.Cpu0) : (PlayerType.Cpu0, PlayerType.Player);
}
