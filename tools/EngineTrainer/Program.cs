/*
 * Turns the command line into one call: the first argument picks the tool, and the others are
 * converted and handed on as its parameters. The number that the tool returns becomes the exit
 * code of the process. Arguments that fit no pattern lead to the usage text.
 */
using Shogi.Tools.EngineTrainer;

// Patterns without a tail match only an exact count, so selfplay with four values instead of five
// prints the usage. A tail such as paths may be empty and still match. A count that isn't a number
// passes the pattern and then throws in int.Parse.
return args switch
{
    ["perft", ..] => Measure.Perft(),
    ["speed", ..] => Measure.Speed(args.Length > 1 ? int.Parse(args[1]) : 1000000, args.Length > 2 ? args[2] : "shipped"),
    ["match", ..] => Match.Run(args[1..]),
    ["selfplay", var evaluation, var path, var nodes, var threads, var games] =>
        SelfPlay.Run(evaluation, path, int.Parse(nodes), int.Parse(threads), int.Parse(games)),
    ["train", var output, var width, var epochs, .. var paths] => NetworkTrainer.Run(output, int.Parse(width), int.Parse(epochs), paths),
    ["mates", var output, var each, .. var paths] => Mates.Collect(output, int.Parse(each), paths),
    ["solve", var path, var milliseconds] => Mates.Solve(path, int.Parse(milliseconds)),
    ["endings", var count, var threads] => Endings.Run(int.Parse(count), int.Parse(threads)),
    ["levels", var lowest, var highest, var threads] => LevelTable.Run(int.Parse(lowest), int.Parse(highest), int.Parse(threads)),
    ["games", var output, var count, .. var paths] => GameCollection.Run(output, int.Parse(count), paths),
    ["cancel", var searches] => Cancellation.Run(int.Parse(searches)),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("""
        Trains and measures the engine. An evaluation is "shipped", "base" (the frozen first one) or a file of weights.
        Run it from the root of the repository.

        selfplay EVALUATION GAMES-FILE NODES THREADS COUNT    plays games to learn from; may be stopped and started again
        train WEIGHTS-FILE WIDTH EPOCHS GAMES-FILE...         trains a network
        match EVALUATION EVALUATION [GAMES] [NODES or -MS] [THREADS]
        levels LOWEST HIGHEST THREADS                         plays each level against the one below
        games RECORDS-FILE COUNT GAMES-FILE...                writes the game collection from self-play
        mates POSITIONS-FILE EACH GAMES-FILE...               collects mates in 3, 5 and 7
        solve POSITIONS-FILE MS                               counts the mates found in that time
        endings COUNT THREADS                                 plays won endings out against the best defence
        cancel COUNT                                          stops searches at random moments
        perft | speed [NODES] [EVALUATION]
        """);
    // Differs from the 0 that a finished selfplay returns, so a script can tell the two apart.
    return 2;
}
