/*
 * Turns short lines of SFEN moves into complete games that show how one side builds a formation.
 * All reads the lines and the sides each is meant for, and Play plays them on a fresh board. Where
 * a line names only one player's moves, Play fills in waiting moves for the other, so that the
 * turns alternate.
 */
namespace Shogi.Rules.Tests.Openings;

/// <summary>A line of samples.txt, played out for one side.</summary>
internal sealed record SampleGame(int Id, int Side, List<GameProgram.Te> Moves)
{
    private static readonly string[] OwnWaits = ["1g1f", "9g9f"];
    /// <summary>
    /// The last two move a gold there and back, so a wait remains after the edge lances have moved.
    /// </summary>
    private static readonly string[] OpponentWaits = ["1a1b", "9a9b", "6a6b", "6b6a"];

    public static IEnumerable<SampleGame> All() =>
        from line in Lines("samples.txt")
        where !line.StartsWith('#')
        let words = line.Split(' ')
        from side in words[1] switch { "first" => [0], "second" => [1], _ => new[] { 0, 1 } }
        select Play(int.Parse(words[0]), side, words.Skip(1).Where(word => word is not ("first" or "second")));

    public static IEnumerable<string> Lines(string resource)
    {
        using var reader = new StreamReader(typeof(SampleGame).Assembly.GetManifestResourceStream(resource)!);
        while (reader.ReadLine() is { } line) { yield return line; }
    }

    /// <summary>Plays with the player at the bottom, whoever begins, and turns the moves round for the second player.</summary>
    public static SampleGame Play(int id, int side, IEnumerable<string> line)
    {
        var position = new GameProgram().kyokumen;
        List<GameProgram.Te> moves = [];
        foreach (var text in line)
        {
            // A drop shows its owner by the case of its letter, a board move by the piece on its
            // starting square.
            var mover = (text[1] == '*' ? char.IsUpper(text[0]) : GameProgram.IsSelf(0, SfenUtil.SfenTe(position, text, 0).koma)) ? 0 : 1;
            // For side 1 the opponent begins: 7g7f at count 0 is out of turn, so 1a1b is played
            // first. Try plays the move it accepts, so the search must end at the first success.
            if (mover != (moves.Count + side) % 2) { Assert.Contains(mover == 0 ? OpponentWaits : OwnWaits, wait => Try(wait, 1 - mover)); }
            Assert.True(Try(char.ToUpperInvariant(text[0]) + text[1..], mover), $"{id}: side {side} cannot play {text}");
        }
        return new SampleGame(id, side, moves);

        bool Try(string text, int mover)
        {
            if (!position.TryFindLegal(mover, SfenUtil.SfenTe(position, text, mover), out var move)) { return false; }
            position.Move(mover, ref move);
            // Turned only after it has been played, since the board here keeps the player at the
            // bottom.
            if (side == 1) { move.Reverse(); }
            moves.Add(move);
            return true;
        }
    }
}
