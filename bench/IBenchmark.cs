namespace Shogi.Bench;

/// <summary>A measurement. Every class that implements it is found by itself; its constructor takes nothing.</summary>
internal interface IBenchmark
{
    string Name { get; }

    void Run();
}
