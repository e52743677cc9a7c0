/*
 * Gives a hub connection the profile's identity, two clocks, the host, a message handler and a
 * time limit for replies.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>The way of this profile to one of its server's hubs.</summary>
internal sealed class GameHubAccess(OnlineInfoJson info, int number) : IHubAccess
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(8);

    /// <summary>
    /// Id and secret are read once, so both stay those of the profile at construction.
    /// </summary>
    public string GenerateId { get; } = SaveData.GenerateId;
    public string Secret { get; } = SaveData.Secret;
    public double Now => App.Current.Clock.RealTime;
    public double MachineTime => TimeSpan.FromTicks(DateTimeConverter.DateTimeNow().Ticks).TotalSeconds;

    /// <summary>
    /// Repeated numbers would make ToDictionary throw, so the first entry of each wins.
    /// </summary>
    public Task<Uri> Host() => Url.OnlineHubHost(number, (info.hubs ?? []).DistinctBy(static hub => hub.Number).ToDictionary());

    public HttpMessageHandler NewHandler() => Connection.Instance!.NewHandler();

    /// <summary>
    /// After eight seconds the wait fails with a TimeoutException, but the call itself is not
    /// cancelled.
    /// </summary>
    public Task<T> Await<T>(Task<T> reply) => App.Current.Background.Track(reply.WaitAsync(Patience));
}
