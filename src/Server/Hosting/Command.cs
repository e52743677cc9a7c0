namespace Shogi.Server.Hosting;

/// <param name="Usage">Such as "debug ID on|off": a word in capitals stands for any argument, the others must be given as they stand.</param>
/// <param name="Run">Gets a transaction and the arguments after the command's name, and returns what to tell the operator. It may throw a <see cref="Refusal"/>.</param>
internal sealed record Command(string Usage, string Help, Func<Sql, IReadOnlyList<string>, Task<string>> Run)
{
    public bool Matches(IReadOnlyList<string> words)
    {
        string[] pattern = Usage.Split(' ');
        return pattern.Length == words.Count && pattern.Zip(words).All(static pair => char.IsAsciiLetterUpper(pair.First[0]) || pair.First.Split('|').Contains(pair.Second));
    }
}
