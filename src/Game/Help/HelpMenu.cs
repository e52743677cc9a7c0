/*
 * Lays out a card for each section, then the buttons for a game and for the questions.
 * HelpManager.Next decides which one entry stands out and gets the first focus: a card, or the
 * game button once Next is Normal. A click on a card calls ChangeHelpMode, whose Changed event
 * makes HelpScreen replace this menu, so the state read in the constructor is fresh each time the
 * menu is shown.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Help.HelpManager;

namespace Shogi.Game.Help;

/// <summary>The sections to choose from. What is best done next is indigo, and Enter takes it.</summary>
internal sealed class HelpMenu : Node
{
    /// <summary>
    /// Cards are 276 high, so a step of 298 leaves 22 between them. They start at 136, 434 and 732,
    /// and the third ends at 1008, above the game button at 1048.
    /// </summary>
    private const float Top = 136, Step = 298;

    private readonly HelpManager _help;
    private float _y = Top;

    public HelpMenu(HelpManager help, Action faq) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _help = help;
        AddCard(HelpModeType.Koma, "help.koma", PieceCode.Bishop, 10, 200);
        AddCard(HelpModeType.Rule, "help.rule", (int)KOMAINF.TO, -8, 216);
        // Next yields Joseki only under the same condition, so the section it names has a card
        // here.
        if (HasLessons) AddCard(HelpModeType.Joseki, "help.joseki", PieceCode.Rook, 10, 200);
        bool ready = Next == HelpModeType.Normal;
        var gameKind = ready ? ButtonKind.Primary : ButtonKind.Normal;
        var game = Add(new UiButton(32, 1048, 656, 104, Localization.Label("help.game"), gameKind, Icon.Play, 30) { Clicked = TapNormalButton });
        if (ready) game.Attach<FirstFocus>();
        Add(new UiButton(160, 1170, 400, 72, Localization.Label("help.faq"), ButtonKind.Quiet, Icon.Help, 25) { Clicked = faq });
    }

    private void AddCard(HelpModeType section, string key, int piece, float turn, float size)
    {
        bool next = section == Next;
        var card = Add(new UiHeroCard(32, _y, 656, 276, Localization.Label(key), Localization.Label(key + ".note"), piece, next ? HeroColour.Ai : HeroColour.Paper)
        {
            TextLeft = 32,
            TitleSize = 40,
            TitleMiddle = 72,
            NoteSize = 23,
            NoteMiddle = 126,
            PieceSize = size,
            PiecePlace = new SKPoint(112, 78),
            Turn = turn,
            IsNext = next,
            Style = (PieceStyle)SaveData.LooksOfKoma,
            Clicked = () => _help.ChangeHelpMode(section),
        });
        // The place moves on before the early return, since the cards that are not next need it
        // too.
        _y += Step;
        if (!next) return;
        card.Attach<FirstFocus>();
        var text = card.Add(new UiBalloon(32, 172, 226, 56, Localization.Label("help.next"), speakerRight: true)).Text;
        (text.Align, text.Font, text.Tone, text.Fit) = (TextAlign.Centre, Font.SansBold, Palette.Ai, TextFit.OneLine);
    }
}
