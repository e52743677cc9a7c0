/*
 * Shows the section that HelpManager.helpMode names. The manager raises Changed when the mode is
 * set, and ShowSection then empties _place and builds the new section in it. The ground, the
 * header and the questions page stand outside _place and so outlive each change.
 */
using Shogi.Game.Ui;
using Shogi.Stage;
using static Shogi.Game.Help.HelpManager;

namespace Shogi.Game.Help;

/// <summary>The help's curtain and the one section that is open under it.</summary>
internal sealed class HelpScreen : Node
{
    private readonly HelpManager _help;
    private readonly UiHeader _header;
    private readonly Node _place;
    private readonly FaqPage _faq;

    public HelpScreen(HelpManager help) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _help = help;
        Add(new UiGround());
        _place = Add(new Node(0, 0, Width, Height));
        _header = Add(new UiHeader("") { Back = help.TapBackButton });
        _faq = Add(new FaqPage());
        // Escape and the header's button share one way back, which goes to the menu or out of the
        // help, as the manager decides.
        EscapeManager.Instance!.EscapeAction += help.TapBackButton;
        help.Changed += ShowSection;
        // The manager set its mode in its own constructor, before anything listened to Changed, so
        // the first section has to be shown by hand.
        ShowSection();
        if (help.IsFirstVisit)
            Add(new MessageDialog(Localization.Label("help.intro"), Localization.Label("help.intro.text"),
                new MessageDialog.Answer(Localization.Label("help.intro.ok"), ButtonKind.Primary))).Open();
    }

    private void ShowSection()
    {
        // Sections are built anew and not kept, so whatever state a section node holds ends here.
        _place.DestroyChildren();
        (string title, Node section) = helpMode switch
        {
            HelpModeType.Koma => ("help.koma", new PieceSection()),
            HelpModeType.Rule => ("help.rule", new RuleSection()),
            HelpModeType.Joseki => ("help.joseki", new LessonSection()),
            _ => ("title.help", (Node)new HelpMenu(_help, _faq.Open)),
        };
        _header.TitleText.Text = Localization.Label(title);
        _place.Add(section);
    }
}
