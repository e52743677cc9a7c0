namespace Shogi.Game.Economy;

/// <summary>Who hears what was spent. The owner of the reports sets these once, at start-up.</summary>
public static class EconomyHooks
{
    public static Action<VideoUse> InsertVideo { get; set; } = static _ => { };
}
