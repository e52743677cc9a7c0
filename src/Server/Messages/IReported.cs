namespace Shogi.Server.Messages;

/// <summary>A feature through which players tell the operator something.</summary>
internal interface IReported
{
    Report Report { get; }
}
