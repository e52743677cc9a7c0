using Microsoft.AspNetCore.Identity;

namespace Shogi.Server.Hosting;

/// <summary>
/// Hashes passwords. That is slow on purpose, and so never happens inside a transaction: an action that needs it is undone, and runs again with
/// the result in hand.
/// </summary>
internal sealed class PasswordHashing
{
    private readonly PasswordHasher<object> _hasher = new();

    /// <summary>The other half of the processors is for everybody else.</summary>
    private readonly SemaphoreSlim _free = new(Math.Max(1, Environment.ProcessorCount / 2));

    /// <summary>An account has one of them, and so one hash at a time, however many calls it makes.</summary>
    private readonly SemaphoreSlim[] _turns = [.. Enumerable.Range(0, 64).Select(static _ => new SemaphoreSlim(1))];

    public async Task<T> Serve<T>(Caller? caller, Func<Passwords, Task<T>> attempt)
    {
        for (var passwords = new Passwords(); ;)
        {
            try { return await attempt(passwords); }
            catch (Passwords.Missing missing) { await Work(_turns[(caller?.Id ?? 0) % _turns.Length], missing); }
        }
    }

    private async Task Work(SemaphoreSlim turn, Passwords.Missing missing)
    {
        await turn.WaitAsync();
        try
        {
            await _free.WaitAsync();
            try { await Task.Run(() => missing.Work(_hasher)); }
            finally { _free.Release(); }
        }
        finally { turn.Release(); }
    }
}
