namespace Shogi.Server.Economy;

/// <summary>Says what games show at their spots. Like the settings it is fetched before a player is known.</summary>
internal sealed class AdList : IActions
{
    private const string File = "ads.json";

    private readonly List<AdDto?> _rows;

    public AdList(Content content)
    {
        _rows = content.Read<List<AdDto?>>(File);
        foreach (var (place, row) in _rows.Index())
            Content.Check(row is { percent: >= 0 and <= 100, type: >= 0 }, File, $"entry {place + 1}", "percent must be 0 to 100, and type 0 or more");
    }

    public void Map(Routes routes)
    {
        routes.Read("/Ad/GetAdList", _ => new AdJson { adList = _rows }, Access.Open);
        routes.Read("/Ad/InsertAdvertisingId", TakeAdvertisingId, Access.Open);
    }

    /// <summary>Nothing here advertises, so the id is neither kept nor logged; the yes only stops a caller from sending it again.</summary>
    private static MessagePackObjectBase TakeAdvertisingId(Call call)
    {
        call.Form.Text("advertisingId", shortest: 1);
        return new();
    }
}
