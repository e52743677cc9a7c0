/*
 * Keeps a grid of tiles, two to a row, in step with the figure. The tiles are made once, one for
 * each category shown; every Changed event of the manager then decides which are active, where
 * they stand, what part they show and whether their tab is open. A tap hands the category to the
 * caller's callback and alters nothing here.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>What the figure wears, a small tile for each category that the body type has. A tap leads to that part in the catalogue.</summary>
internal sealed class WornParts : Node
{
    private const float Size = 74, Step = 80;

    public WornParts(float x, float y, CatalogManager manager, Action<AvatarCategory> tapped) : base(x, y, Step + Size, 4 * Step + Size)
    {
        Tile[] selectedParts = [.. Enum.GetValues<AvatarCategory>().Except([AvatarCategory.HairSub, AvatarCategory.WholeBody])
            .Select(category => Add(new Tile(category) { Name = $"worn.{category}", Clicked = () => tapped(category) }))];
        manager.Changed += () =>
        {
            int place = 0;
            foreach (var tile in selectedParts)
            {
                tile.Active = manager.Tabs.Contains(tile.Category.Tab());
                if (!tile.Active) continue;
                // Hidden tiles take no place, so the rest close up. The third visible one has
                // place 2 and lands at x = 0, y = 80; place goes up only in the second coordinate,
                // after x has used it.
                tile.SetBox(place % 2 * Step, place++ / 2 * Step, Size, Size);
                // A row that takes a part off counts as wearing nothing, just as a null does, and
                // Draw then shows the crossed circle.
                tile.Part = AvatarManager.GetAvatarMaster(tile.Category, manager.Avatar.GetAvatarCategoryID(tile.Category)) is { IsRemove: false } part ? part : null;
                tile.InTab = tile.Category.Tab() == manager.Tab;
            }
        };
    }

    private sealed class Tile(AvatarCategory category) : Button, IPaper
    {
        public AvatarCategory Category => category;
        public AvatarMaster? Part { get; set => Change(ref field, value); }
        public bool InTab { get; set => Change(ref field, value); }

        protected override string Shows => Part is null ? "none" : $"part{Part.id}";

        protected override float KeptMargin => 10;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.ShadowRound(Box, 12, 2, 3, .14);
            canvas.FillRound(Box, 12, Hovered || Pressed ? Palette.White : Palette.Paper);
            if (InTab) canvas.StrokeRound(Box, 12, Ground.Accent, 3);
            else canvas.StrokeRound(Box, 12, Hovered ? Palette.Border : Palette.Line, 1.5f);
            if (Part is not null) AvatarPictures.DrawPart(canvas, Part, SKRect.Inflate(Box, -7, -7));
            else
            {
                var faint = Palette.Rgb(0xB7A78B);
                canvas.StrokeCircle(Box.MidX, Box.MidY, 16, faint, 2.5f);
                canvas.Line(Box.MidX - 11, Box.MidY + 11, Box.MidX + 11, Box.MidY - 11, faint, 2.5f);
            }
            if (FocusSeen) canvas.FocusRing(Box, 12);
        }
    }
}
