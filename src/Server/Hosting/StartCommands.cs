namespace Shogi.Server.Hosting;

/// <summary>What people type in the project's folder to start the game and the server. The scripts are made for Linux.</summary>
public static class StartCommands
{
    internal const string PlayOnLinux = "./play", PlayElsewhere = "dotnet run -c Release --project src/Game --";

    /// <summary>Options may follow.</summary>
    public static string Play => OperatingSystem.IsLinux() ? PlayOnLinux : PlayElsewhere;

    public static string Serve => OperatingSystem.IsLinux() ? "./serve" : "dotnet run -c Release --project src/Server";
}
