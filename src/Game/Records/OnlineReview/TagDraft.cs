using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>A tag while it is written.</summary>
/// <param name="turn">The number of the game's moves before its position.</param>
/// <param name="changed">The tag that it is to replace.</param>
public sealed class TagDraft(OnlineReview review, int turn, OnlineTagDto? changed)
{
    /// <summary>The moves of the old line that were on the board when the writing began.</summary>
    private string? _begun;

    public int TagTurn => turn;

    public bool tagChange => changed is not null;

    /// <summary>The line.</summary>
    public IReadOnlyList<TagProcess> TagProcessTe { get; private set; } = [];

    /// <summary>The same as it is sent.</summary>
    public string Line => TaikyokuLogManager.KifuToString(TagProcessTe.Select(static move => move.Te));

    /// <summary>One line of text, whatever the old comment was.</summary>
    public string TagCommnet { get; set; } = changed?.tag_comment?.ReplaceLineEndings(" ") ?? "";

    public bool IsFull => TagProcessTe.Count >= OnlineTagDto.LongestLine;

    public bool IsEmpty => Saved.Line.Length == 0 && string.IsNullOrWhiteSpace(TagCommnet);

    /// <summary>There is an old line to keep.</summary>
    public bool HasOldLine => changed is { tag_process.Length: > 0 };

    /// <summary>Whoever changes the comment alone keeps the old line and its position.</summary>
    private (int Turn, string Line) Saved => changed is not null && Line == _begun ? (changed.tag_trun, changed.tag_process ?? "") : (turn, Line);

    /// <summary>Takes the line from the board's log.</summary>
    public void TagProcessSet(IReadOnlyList<GameProgram.Te> log)
    {
        var position = new GameProgram(review.OnBoard.teai).kyokumen;
        var legal = new GameProgram.Te[Kyokumen.MoveBufferSize];
        List<TagProcess> line = [];
        for (int played = 0; played < log.Count; played++)
        {
            var (te, side, count) = (log[played], played % 2, 0);
            if (played >= turn)
            {
                position.MakeMoves(side, ref count, ref legal);
                line.Add(new(te, te.PrintKifuForSNS(1 - side, null, legal, count, played > 0 ? log[played - 1]._to : default)));
            }
            position.Move(side, ref te);
        }
        TagProcessTe = line;
        _begun ??= Line;
    }

    /// <summary>Sends it. When that has succeeded the review is ready to be loaded again: a new tag is chosen in the list, a changed one is shown.</summary>
    public void Save(Action<bool> done)
    {
        string comment = TagCommnet.Trim();
        if (changed is not null)
        {
            OnlineTag.UpdateOnlineTagOwner(
                changed, Saved.Turn, Saved.Line, comment, reply => Arrived(reply, "付箋上書きに成功しました"), () => Failed("付箋の上書きに失敗しました"));
            return;
        }
        SaveData.TagSaveCount++;
        OnlineTag.InsertOnlineTag(review.Row, turn, Line, comment, reply => Arrived(reply, "付箋の保存に成功しました"), () => Failed("付箋の保存に失敗しました"));

        void Arrived(OnlineTagJson reply, string note)
        {
            Log.Info(note);
            if (TagLogs.Visible(reply) is [var tag])
            {
                review.NowTagDto = tag;
                review.List(review.tagDtoList.Where(other => other.id != tag.id).Append(tag).OrderBy(static each => (each.tag_trun, each.id)));
                if (tagChange) review.Show(tag, null);
            }
            done(true);
        }

        void Failed(string note)
        {
            Log.Warning(note);
            done(false);
        }
    }
}
