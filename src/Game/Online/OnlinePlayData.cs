/*
 * Gathers saved counters into one text, a name and value per line, and shows it in a dialog with a
 * close button.
 */
using System.Globalization;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Online;

/// <summary>For developers: the counters of online play as they are saved.</summary>
public sealed class OnlinePlayData : ColumnDialog
{
    /// <summary>
    /// The position here is cast to SaveData.HishaSuziType, so the order must follow that enum:
    /// "Ibisha" loads value 0, "Other" value 7.
    /// </summary>
    private static readonly string[] RookFiles = ["Ibisha", "Sodebisha", "Migisokenbisha", "Nakabisha", "Sikenbisha", "Sankenbisha", "Mukaibisha", "Other"];

    public OnlinePlayData() : base(nameof(OnlinePlayData))
    {
        Body.Paragraph(ShowData(), 19);
        Body.Buttons(CloseButton(ButtonKind.Normal));
    }

    /// <summary>
    /// The constructor calls this once, so an open dialog keeps the numbers it started with. Pieces
    /// are labelled by number, 1 to 15.
    /// </summary>
    public static string ShowData()
    {
        (object Name, object Value)[] lines =
        [
            (nameof(SaveData.OnlineTotleCount), SaveData.OnlineTotleCount),
            .. RookFiles.Select(static (name, file) => ((object)name, (object)SaveData.OnlineHishaSuziLoad((SaveData.HishaSuziType)file))),
            .. Enumerable.Range(1, 15).Select(static piece => ((object)piece, (object)SaveData.OnlineKomaUseCountLoad(piece))),
            (nameof(SaveData.OnlineTotleTe), SaveData.OnlineTotleTe),
            (nameof(SaveData.OnlineTotleThinkTime), SaveData.OnlineTotleThinkTime),
            (nameof(SaveData.OnlineTotleOute), SaveData.OnlineTotleOute),
            (nameof(SaveData.OnlineTotleEnemyOute), SaveData.OnlineTotleEnemyOute),
        ];
        // The invariant culture keeps a fractional think time as 12.5, whatever the system's
        // language.
        return string.Join('\n', lines.Select(static line => string.Create(CultureInfo.InvariantCulture, $"{line.Name} : {line.Value}")));
    }
}
