/*
 * Lets the player choose one of the game's tags and show it with the button beside the list. The
 * review owns both the list and the choice: picking a row writes NowTagDto at once, and Follow
 * brings a new list back into the drop-down. Choice draws its caption and rows itself, so that the
 * mark of a new tag has its own colour and its own room.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>The tags of a game to choose from, and the button that shows the chosen one.</summary>
internal sealed class TagPicker : Node
{
    public TagPicker(OnlineKansouGameController game, float x, float y) : base(x, y, 344, 78)
    {
        var review = game.Review;
        var choice = Add(new Choice { Name = "tag.list" });
        // Tags and Options must keep the same order and length, since the selected row serves as
        // an index into Tags.
        choice.Changed = () => review.NowTagDto = choice.Tags[choice.Selected];
        Add(new UiButton(238, 0, 106, 78, Localization.Label("tag.show"), size: 25) { Clicked = game.TagShowButton });
        this.Follow(game, () =>
        {
            // Compared by reference: the review's List method makes a new list each time, while
            // other changes of the game leave an open menu alone.
            if (choice.Tags == review.tagDtoList) return;
            // The rows of an open menu belong to the list that was.
            choice.Close();
            choice.Tags = review.tagDtoList;
            choice.Options = [.. choice.Tags.Select(static tag => new TextSource(() => Choice.Move(tag) + (tag.IsNew() ? " " + Localization.GetText("tag.new") : "")))];
            // An empty list gives -1, for which DrawCaption draws nothing.
            choice.Selected = choice.Tags.FindIndex(tag => tag == review.NowTagDto);
        });
    }

    private sealed class Choice() : UiDropDown(0, 0, 228, 76, [])
    {
        public List<OnlineTagDto> Tags { get; set; } = [];

        public static string Move(OnlineTagDto tag) => Localization.GetText("933", tag.tag_trun + 1);

        protected override void DrawCaption(SKCanvas canvas)
        {
            if (Selected < 0) return;
            // The icon gives way when a new tag's move text is 84 or wider; the text then starts
            // at 16 instead of 44.
            bool room = !Tags[Selected].IsNew() || Fonts.Width(Move(Tags[Selected]), 23) < 84;
            if (room) Icons.Draw(canvas, Icon.Tag, 26, Height / 2, 24, Palette.Ai);
            Write(canvas, Tags[Selected], room ? 44 : 16, Width - 48, Height / 2, Palette.Ink, Font.Sans);
        }

        protected override void DrawOptionText(SKCanvas canvas, Option option, SKRect box) =>
            Write(canvas, Tags[option.Index], 14, box.Right - (option.Chosen ? 62 : 14), box.MidY,
                option.Chosen ? Palette.Ai : Palette.Ink, option.Chosen ? Font.SansBold : Font.Sans);

        private static void Write(SKCanvas canvas, OnlineTagDto tag, float left, float right, float middle, SKColor colour, Font font)
        {
            string mark = tag.IsNew() ? Localization.GetText("tag.new") : "";
            // The mark's width and a gap of 8 are taken off first, so a long move text is fitted
            // into the rest and the mark isn't pushed out. With 136 between the edges and a mark
            // of 30, the move gets 98.
            float room = right - left - (mark.Length == 0 ? 0 : Fonts.Width(mark, 18, Font.SansBold) + 8);
            left += canvas.Write(Move(tag), left, middle, 23, colour, font: font, max: room, fit: TextFit.OneLine) + 8;
            canvas.Write(mark, left, middle + 1, 18, Palette.Shu, font: Font.SansBold);
        }
    }
}
