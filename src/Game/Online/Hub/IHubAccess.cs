namespace Shogi.Game.Online;

/// <summary>Who calls the hub, where it is, and the time. The game has one; every scripted player has its own.</summary>
public interface IHubAccess
{
    string GenerateId { get; }
    string Secret { get; }

    /// <summary>Seconds by the frame loop, for pauses and clocks.</summary>
    double Now { get; }

    /// <summary>Seconds by the machine, which go on while it sleeps.</summary>
    double MachineTime { get; }

    /// <summary>The hub in use. A reconnection never chooses another.</summary>
    Task<Uri> Host();

    HttpMessageHandler NewHandler();

    /// <summary>Waits for a reply, but not for ever.</summary>
    Task<T> Await<T>(Task<T> reply);
}
