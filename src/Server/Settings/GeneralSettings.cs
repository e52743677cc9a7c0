namespace Shogi.Server.Settings;

/// <summary>The rows by which the server tunes the game, and its time. Features that must agree with the game read their row here.</summary>
internal sealed class GeneralSettings : IActions
{
    private const string File = "settings.json";

    private readonly List<GeneralDto> _rows;
    private readonly ServerClock _clock;

    public GeneralSettings(Content content, ServerClock clock)
    {
        (_rows, _clock) = (content.Read<List<GeneralDto>>(File), clock);
        Content.CheckIds(_rows, static row => row.id, File);
    }

    /// <exception cref="ContentException">The file has no such row: ask in a constructor.</exception>
    public GeneralDto Row(int id) => _rows.Find(row => row.id == id) ?? throw new ContentException(File, $"id {id}", "the server needs this row");

    public void Map(Routes routes)
    {
        routes.Read("/General/GetGeneralList", _ => new GeneralJson { generalList = _rows, serverDateTime = ServerClock.Text(_clock.Now) }, Access.Open);
        routes.Read("/Time/GetDatabaseTime", _ => new TimeJson { database_time = ServerClock.Text(_clock.Now) }, Access.Open);
    }
}
