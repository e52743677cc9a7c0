using Microsoft.AspNetCore.Identity;

namespace Shogi.Server.Hosting;

/// <summary>The password that a call has shown and the one that it wants to keep. Whatever <see cref="PasswordHashing"/> hasn't worked out yet ends the attempt.</summary>
internal sealed class Passwords
{
    private string? _made, _checked;
    private bool _fits;

    /// <summary>A hash to be stored.</summary>
    public string Hash(string password) => _made ?? throw new Missing(hasher => _made = hasher.HashPassword(this, password));

    /// <exception cref="Refusal">The stored hash is no longer the one that was looked at. Beginning again could go on for ever.</exception>
    public bool Fit(string password, string hash)
    {
        if (_checked is null)
        {
            throw new Missing(hasher =>
            {
                _fits = hasher.VerifyHashedPassword(this, hash, password) != PasswordVerificationResult.Failed;
                _checked = hash;
            });
        }
        return _checked == hash ? _fits : throw new Refusal("the password has just been changed");
    }

    internal sealed class Missing(Action<PasswordHasher<object>> work) : Exception
    {
        public Action<PasswordHasher<object>> Work => work;
    }
}
