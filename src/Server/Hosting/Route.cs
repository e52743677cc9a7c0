namespace Shogi.Server.Hosting;

/// <param name="Path">Such as /User/LoginNew.</param>
/// <param name="Answer">Gives the reply's bytes.</param>
internal sealed record Route(string Path, Access Access, bool Writes, Func<Call, Task<byte[]>> Answer);
