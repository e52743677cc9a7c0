using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Wire;

namespace Shogi.Game.Help;

/// <summary>A lesson as it is played.</summary>
public sealed record JosekiKifuData(JosekiMstDto Row, JosekiKifuDto Game, IReadOnlyList<GameProgram.Te> Moves)
{
    public string Title => Language.Pick(Row.title_jp, Row.title_en, Row.title_cn);

    /// <summary>What is said after so many of the lesson's own moves, "" for nothing. The last message stays when there are no more.</summary>
    public string Message(int page)
    {
        string[] messages = (Language.Pick(Game.message_jp, Game.message_en, Game.message_cn) ?? "").Split(JosekiKifuDto.Separator);
        string message = messages[Math.Min(page, messages.Length - 1)];
        return message == JosekiKifuDto.NoMessage ? "" : message;
    }
}
