using Shogi.Tools.EngineTrainer;

return args switch
{
    ["perft", ..] => Measure.Perft(),
    ["speed", ..] => Measure.Speed(args.Length > 1 ? int.Parse(args[1]) : 1000000, args.Length > 2 ? args[2] : "shipped"),
    ["match", ..] => Match.Run(args[1..]),
    ["selfplay", var evaluation, var path, var nodes, var threads, var games] =>
        SelfPlay.Run(evaluation, path, int.Parse(nodes), int.Parse(threads), int.Parse(games)),
    ["linear", var output, var epochs, .. var paths] => LinearTrainer.Run(output, int.Parse(epochs), paths),
    ["train", var output, var width, var epochs, .. var paths] => NetworkTrainer.Run(output, int.Parse(width), int.Parse(epochs), paths),
    ["mates", var output, var each, .. var paths] => Mates.Collect(output, int.Parse(each), paths),
    ["solve", var path, var milliseconds] => Mates.Solve(path, int.Parse(milliseconds)),
    ["levels", var lowest, var highest, var threads] => LevelTable.Run(int.Parse(lowest), int.Parse(highest), int.Parse(threads)),
    ["games", var path, var book, var nodes, var threads, var count] =>
        GameCollection.Run(path, book, int.Parse(nodes), int.Parse(threads), int.Parse(count)),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("perft | speed [nodes] | match A B [games] [nodes|-ms]");
    return 2;
}
