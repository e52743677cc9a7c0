using Shogi.Rules;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>
/// One visit to the review of an online game. It outlives the scene, which is loaded anew whenever other moves come onto the board. Every visit has
/// its own, so nothing of a tag can reach the next record.
/// </summary>
/// <param name="record">Never changed: a tag's moves are a record of their own.</param>
/// <param name="back">Leads to where the player came from.</param>
public sealed class OnlineReview(OnlineRecordDto row, KifuData record, Action back)
{
    private KifuData? _shown;

    /// <summary>The move to return to when the tag is closed.</summary>
    private int _turnKeep;

    public OnlineRecordDto Row => row;
    public Action Back => back;

    /// <summary>The game, or its moves up to the tag that is shown and then the tag's.</summary>
    public KifuData OnBoard => _shown ?? record;

    /// <summary>The number of moves with which the scene opens.</summary>
    public int StartTurn { get; set; }

    public bool Saved { get; set; }

    /// <summary>The controls under the board were last changed by a key, so the new ones take the keyboard.</summary>
    public bool ByKeyboard { get; set; }

    /// <summary>The player has turned the board, so that the record's owner sits at the top.</summary>
    public bool Flipped { get; set; }

    /// <summary>The game's tags as they were last heard of.</summary>
    public List<OnlineTagDto> tagDtoList { get; private set; } = [];

    /// <summary>The tag that is chosen, or shown.</summary>
    public OnlineTagDto? NowTagDto { get; set; }

    public bool TagShowMode => _shown is not null;

    /// <summary>The player has come for this tag alone, and not seen the game yet.</summary>
    public bool TagShowForce { get; set; }

    /// <summary>None when a move can't be played.</summary>
    public static KifuData? RecordOf(OnlineRecordDto row) =>
        row.komaoti_type is >= 0 and <= Kyokumen.TeaiNameMaxCount && TaikyokuLogManager.StringToLegalKifu(row.kifu ?? "", row.komaoti_type) is { } moves ? With(row, moves) : null;

    /// <summary>Puts a tag's line in the place of the game's further moves. False when it can't be played.</summary>
    /// <param name="turn">The move to return to; none when another tag is shown already.</param>
    public bool Show(OnlineTagDto tag, int? turn)
    {
        string game = TaikyokuLogManager.KifuToString(record.kifu), line = tag.tag_process ?? "";
        if (line.Length > OnlineTagDto.LongestLine * KifuUtility.MoveLength || KifuUtility.Variation(game, record.teai, tag.tag_trun, line) is not { } moves) return false;
        (NowTagDto, _shown, StartTurn, _turnKeep) = (tag, With(row, moves), tag.tag_trun, turn ?? _turnKeep);
        return true;
    }

    public void CloseTag() => (_shown, StartTurn, TagShowForce) = (null, _turnKeep, false);

    /// <summary>Takes the tags that the server has listed. The chosen one stays chosen if it is among them.</summary>
    public void List(IEnumerable<OnlineTagDto> tags)
    {
        tagDtoList = [.. tags];
        NowTagDto = tagDtoList.Find(tag => tag.id == NowTagDto?.id) ?? tagDtoList.FirstOrDefault();
    }

    /// <summary>Closes the tag that is shown and takes it off the list.</summary>
    public void DropTag()
    {
        CloseTag();
        List(tagDtoList.Where(tag => tag.id != NowTagDto?.id));
    }

    private static KifuData With(OnlineRecordDto row, List<GameProgram.Te> moves)
    {
        var (owner, opponent) = (RecordedPlayer.Owner(row), RecordedPlayer.Opponent(row));
        return new(
            row.id, moves, row.rank_enemy, owner.Result, playType: -1, row.play_time, moves.Count, owner.Side, unique: 0, oute_count: -1, opponent.Name,
            RecordWords.ServerDate(row.insert_datetime, Protocol.TimePattern), checkmate: "", row.komaoti_type)
        {
            player1Name = owner.Name,
            player2Name = opponent.Name,
            player1level = row.rank,
            player2level = row.rank_enemy,
        };
    }
}
