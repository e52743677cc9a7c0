/*
 * Builds text fields that change the running game's lottery tables and densities and the camera's
 * zoom-out size in place, while they are typed in; closing the dialog takes nothing back.
 */
using System.Globalization;
using Shogi.Game.Ui;

namespace Shogi.Game.Stacking;

/// <summary>Lets a developer try other weights, masses and a wider view.</summary>
internal sealed class TowerDeveloperDialog : ColumnDialog
{
    public TowerDeveloperDialog(StackShogiGameController game, TowerCamera camera) : base("Debug")
    {
        var tables = game.Lottery.Tables;
        // The field shows the first table only, but each number typed is written to all of them.
        AddNumbers("weights by type, for all tables", tables[0], (at, weight) => Array.ForEach(tables, table => table[at] = weight));
        Body.Put(new UiButton("all tables as the last") { Clicked = () => Array.ForEach(tables, table => tables[^1].CopyTo(table, 0)) });
        AddNumbers("masses by type", game.Densities, (at, mass) => game.Densities[at] = Math.Max(.01f, mass));
        AddNumbers("zoom-out size", [camera.zoomOutOrthographicSize], (_, size) => camera.zoomOutOrthographicSize = Math.Clamp(size, 6, 100));
        Body.Buttons(CloseButton());
    }

    private void AddNumbers(string name, float[] now, Action<int, float> set)
    {
        Body.Line(name, 20);
        var field = Body.Put(new UiTextField(0, 0, 0, 72, name, 120) { Text = string.Join(' ', now.Select(static number => number.ToString(CultureInfo.InvariantCulture))) }, 4);
        field.Changed = () =>
        {
            // A word that is no finite number from 0 up is skipped yet keeps its position: "3 x 5"
            // sets the entries 0 and 2 and leaves 1. Words beyond the length of now are ignored.
            foreach (var (at, word) in field.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Take(now.Length).Index())
                if (float.TryParse(word, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) && number >= 0) set(at, number);
        };
    }
}
