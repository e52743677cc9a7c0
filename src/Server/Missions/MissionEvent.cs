using Shogi.Server.Events;

namespace Shogi.Server.Missions;

/// <summary>A newcomer who asked for help has the beginner's missions until they are done or over; everybody else has the day's.</summary>
internal sealed class MissionEvent(BeginnerMissions beginner, DailyMissions daily) : IEventPart
{
    public async Task Fill(Call call, DateTime now, UserEventMasterJson reply)
    {
        if (call.Form.Int("active_type", -1, 2) > 0) reply.beginnerMissionMasterMpo = await beginner.Of(call);
        // Those that are done come along once more: the game may have been killed between its report and its reward.
        if (reply.beginnerMissionMasterMpo is null or { user_beginner_mission_mpo.all_clear: 1 }) reply.dailyMissionDtoList = await daily.Of(call, now);
    }
}
