using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Backend;

public static class DatabaseTime
{
    /// <summary>Asks for the server's wall time; a reply without one gives the zero date.</summary>
    public static void GetDatabaseTime(Action<DateTime>? success = null, Action? failure = null) => WebRequestExtensions.SendWebRequest<TimeJson>(
        Url.DatabaseTime("GetDatabaseTime"), [], reply => success?.Invoke(DateTimeConverter.StringToDateTime(reply.database_time)), failure);
}
