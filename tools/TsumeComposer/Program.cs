/*
 * Matches the arguments against three commands, hands each to the class that does the work and
 * returns 0; arguments that fit none of them print the usage and return 2.
 */
using System.Globalization;
using Shogi.Tools.TsumeComposer;

// Set before the switch so that double.Parse reads minutes such as 1.5 with a point, whatever the
// system's language.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
switch (args)
{
    case ["compose", var folder, var threads, var minutes]:
        Production.Run(folder, int.Parse(threads), TimeSpan.FromMinutes(double.Parse(minutes)));
        return 0;
    case ["select", var folder, var assets, var threads]:
        Selection.Run(folder, assets, int.Parse(threads));
        return 0;
    case ["show", var assets, var moves, .. var stages]:
        Diagram.Show(assets, int.Parse(moves), [.. stages.Select(int.Parse)]);
        return 0;
    default:
        Console.Error.WriteLine("""
            compose FOLDER THREADS MINUTES   composes problems into a folder; run it again to go on
            select FOLDER ASSETS THREADS      chooses the best of them and writes the game's texts
            show ASSETS MOVES STAGE...        draws problems with their solutions
            """);
        return 2;
}
