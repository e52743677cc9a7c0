using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

/// <summary>An id for this installation, the same for as long as its profile lives.</summary>
public static class DeviceIdentifierCustom
{
    public static string AnalyticsDeviceIdentifier { get => Text("AnalyticsDeviceIdentifierSave"); set => Set("AnalyticsDeviceIdentifierSave", value); }

    public static string DeviceIdentifier
    {
        get
        {
            // A random id tells nothing about the machine, and two players on it have two.
            if (AnalyticsDeviceIdentifier == "") SetNow("AnalyticsDeviceIdentifierSave", Guid.NewGuid().ToString("N"));
            return AnalyticsDeviceIdentifier;
        }
    }
}
