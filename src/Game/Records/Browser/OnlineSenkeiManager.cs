using Shogi.Game.Openings;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>The online games in which somebody built a formation, each from that player's side.</summary>
public sealed class OnlineSenkeiManager(int senkeiID) : GamePages
{
    protected override void Ask(Action<OnlineRecordJson> success, Action failure) => Senkei.GetSenkeiIdList(senkeiID, reply =>
    {
        if (reply.senkeiList is not { Count: > 0 } games) success(new OnlineRecordJson());
        else OnlineRecord.GetOnlineRecordPlayIdList(string.Join(',', games.Select(static game => game.play_id)), senkeiID, nowpage, success, failure);
    }, failure);
}
