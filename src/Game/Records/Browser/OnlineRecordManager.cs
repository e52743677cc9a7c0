using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>The online games of one player. The user's own are asked for under every id that the save has had.</summary>
public sealed class OnlineRecordManager(OnlineRecordData player) : GamePages
{
    protected override void Ask(Action<OnlineRecordJson> success, Action failure)
    {
        if (!player.IsOwn)
        {
            OnlineRecord.GetOnlineRecordList(player.generateIdData, player.platformData, Days, nowpage, success, failure);
            return;
        }
        // The history belongs to the profile and the id to the server, so after a change of server the id isn't in it.
        string own = SaveData.GenerateId + "_0";
        string[] ids = SaveData.GenerateIdHistory.Split(',');
        OnlineRecord.GetOnlineRecordListGenerateIDHst(ids.Contains(own) ? ids : [.. ids.Where(static id => id != ""), own], Days, nowpage, success, failure);
    }
}
