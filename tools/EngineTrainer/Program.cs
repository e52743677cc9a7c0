using EngineTrainer;

return args switch
{
    ["perft", ..] => Measure.Perft(),
    ["speed", ..] => Measure.Speed(args.Length > 1 ? int.Parse(args[1]) : 1000000),
    ["match", ..] => Match.Run(args[1..]),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("perft | speed [nodes] | match A B [games] [nodes|-ms]");
    return 2;
}
