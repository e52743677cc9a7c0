/*
 * Registers the server's classes with the dependency container, which then builds them and passes
 * them to each other's constructors. A class that is asked for in a constructor needs its
 * registration, but the order of the lines doesn't matter for that, since nothing is built while
 * they run.
 */
using Microsoft.Extensions.DependencyInjection;

namespace Shogi.Server;

/// <summary>Everything the server does, a line each.</summary>
internal static class Features
{
    public static void AddTo(IServiceCollection services)
    {
        services.Feature<Accounts.AccountActions>();
        services.Feature<Accounts.Deletions>();
        services.Feature<Accounts.RegistrationLimit>();
        services.Feature<Accounts.AccountCommands>();
        services.Feature<Transfer.OwnerActions>();
        services.Feature<Transfer.ReceiverActions>();
        services.Feature<Social.SocialActions>();
        services.Feature<Avatars.AvatarActions>();
        services.Feature<Avatars.Packs>();
        services.Feature<Economy.AdList>();
        services.Feature<Economy.Presents>();
        services.Feature<Gacha.GachaActions>();
        // Takes the event parts as a sequence. A part that is not registered would be missing from
        // the reply without any error.
        services.Feature<Events.EventFetch>();
        // Asks for Fountain, Cup and RankingActions, though their lines come later.
        services.Feature<Events.EventGames>();
        services.Feature<Events.Drawers>();
        // Uses only a constant of EventGames. It can't ask for EventGames in its constructor,
        // because EventGames already asks for Fountain and the container refuses a circle.
        services.Feature<Events.Fountain>();
        services.Feature<Events.Cup>();
        services.Feature<Ranking.RankingActions>();
        services.Feature<Lessons.LessonActions>();
        services.Feature<Messages.FeedBackActions>();
        services.Feature<Messages.News>();
        services.Feature<Messages.Push>();
        services.Feature<Messages.Reports>();
        services.Feature<Missions.BeginnerMissions>();
        services.Feature<Missions.DailyMissions>();
        services.Feature<Missions.MissionEvent>();
        services.Feature<Missions.MissionPool>();
        services.Feature<Settings.GeneralSettings>();
        // Drawers and Fountain read their content through it while they are constructed.
        services.Feature<Settings.MasterData>();
        services.Feature<History.HistoryActions>();
        services.Feature<Events.StackingEvent>();
        services.Feature<Hosting.Health>();
        services.Feature<Hosting.Housekeeping>();
        services.Feature<Hosting.Maintenance>();
        services.Feature<Hosting.StoredReplies>();
        services.Feature<Tags.TagLikes>();
        services.Feature<Tags.TagLists>();
        services.Feature<Tags.TagReports>();
        services.Feature<Tags.TagWriting>();
        services.Feature<Tsume.StageWinRateActions>();
        services.Feature<Tsume.TsumeActions>();
        services.Feature<Openings.OpeningActions>();
        services.Feature<Openings.OpeningStore>();
        // The endpoint gets the collection and does its own registering, instead of going through
        // Feature like the others.
        Hub.HubEndpoint.AddTo(services);
        services.Feature<Hub.GameStore>();
        services.Feature<Hub.Hall>();
        services.Feature<Hub.Heartbeat>();
        services.Feature<Hub.HubCalls>();
        services.Feature<Hub.HubClock>();
        services.Feature<Hub.HubDirectory>();
        services.Feature<Hub.HubNumber>();
        services.Feature<Hub.Outages>();
        services.Feature<Hub.ProgressWriter>();
        services.Feature<Online.OnlineActions>();
        services.Feature<Online.OnlineSwitches>();
        services.Feature<Online.PlayerReports>();
        services.Feature<Records.RecordActions>();
        services.Feature<Records.RecordStore>();
    }
}
