/*
 * Gives names to the columns of row 8 of the general settings, for the server's own decisions and
 * for the reply that games get.
 */
using Shogi.Server.Settings;

namespace Shogi.Server.Online;

/// <summary>What the operator's settings say about online play.</summary>
internal sealed class OnlineSwitches(GeneralSettings settings)
{
    private readonly GeneralDto _row = settings.Row(8);

    /// <summary>
    /// Any value but 0 closes online play, whereas handicap rooms need exactly 1.
    /// </summary>
    public bool IsClosed => _row.int2 != 0;
    public bool HasHandicapRooms => _row.int3 == 1;

    public OnlineInfoDto Info => new()
    {
        online_ver = _row.int1,
        maintenance = _row.int2,
        message_jp = _row.string1,
        message_en = _row.string2,
        message_cn = _row.string3,
        komaochi = HasHandicapRooms ? 1 : 0,
    };
}
