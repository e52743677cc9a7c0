/*
 * Feeds one well-formed lesson text to Lesson.Read and checks the row and game it becomes, then
 * breaks the text in one place at a time and expects a ContentException naming the line.
 */
using Shogi.Server.Lessons;

namespace Shogi.Server.Tests.Lessons;

public sealed class LessonFileTests
{
    private const string Good = """
        # A remark.
        kind Castling
        side second
        title 題 | Title | 题
        note 注 | Note | 注
        before 7776FU 3334FU
        start 始 | Start | 始
        8822UM
        3122GI 銀 | Silver | 银
        """;

    [Fact]
    public void AFileBecomesWhatTheGameReads()
    {
        var (row, game) = Lesson.Read("lessons/21-some.txt", Good);
        Assert.Equal((21, 3, "Title"), (row.id, row.play_type, row.title_en));
        // The two moves after "before" give start_turn 2, all four move_count 4. 8822UM has no
        // message, so ＠ fills its place.
        Assert.Equal((1, "7776FU3334FU8822UM3122GI", 2, 4, "Start_＠_Silver"), (game.play_order, game.kifu, game.start_turn, game.move_count, game.message_en));
    }

    [Theory]
    [InlineData("Castling", "Castle", "line 2")]
    [InlineData("note 注 | Note | 注", "", "line 6")]
    [InlineData("3334FU", "3335FU", "line 6")]
    [InlineData("8822UM", "8811UM", "line 8")]
    [InlineData("Silver", "Sil_ver", "line 9")]
    [InlineData(" | 银", "", "line 9")]
    public void AMistakeIsNamedWithItsLine(string good, string bad, string place) => Assert.Contains(
        place, Assert.Throws<ContentException>(() => Lesson.Read("lessons/21-some.txt", Good.Replace(good, bad, StringComparison.Ordinal))).Message, StringComparison.Ordinal);
}
