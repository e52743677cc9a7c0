/*
 * Spreads the diagrams of all formations over numbered pages, twelve to a page, each built in its
 * own headless game by ComponentsStage.Draw.
 */
using Shogi.Game.Openings;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The diagrams of all openings and castles.</summary>
public class FormationSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages => SenkeiData.All.Chunk(12).Select(static (rows, page) =>
        new GalleryPage($"formations-{page + 1:00}", canvas => ComponentsStage.Draw(canvas, root => AddDiagrams(root, rows))));

    private static void AddDiagrams(Node root, Formation[] rows)
    {
        // Opened before any node is made, so that what the nodes read from the save belongs to a
        // new profile.
        SaveData.Open(new Profile());
        root.Add(new UiGround());
        foreach (var (i, row) in rows.Index())
        {
            // Three columns and four rows: index 7 goes to x 244 and y 640.
            float x = 4 + i % 3 * 240, y = i / 3 * 320;
            root.Add(new UiText(x + 115, y + 32, $"{row.Id} {row.Name(0)}", 20, Tone.Text, TextAlign.Centre, Font.SansBold, 230));
            root.Add(new FormationDiagram(x, y + 56) { Formation = row, ScaleX = .4f, ScaleY = .4f, PivotX = 0, PivotY = 0 });
        }
    }
}
