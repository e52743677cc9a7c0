using Shogi.Game.Store;

namespace Shogi.Game.Records;

/// <summary>What a list of online games is about: a player, or else a formation.</summary>
public sealed record OnlineRecordData(string userNameData, string generateIdData, int platformData, int? senkeiID = null)
{
    public static OnlineRecordData Own => new(SaveData.UserName, SaveData.GenerateId, 0);

    public bool IsOwn => senkeiID is null && generateIdData == SaveData.GenerateId;

    public static OnlineRecordData OfOpening(int id) => new("", "", 0, id);
}
