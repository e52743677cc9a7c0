/*
 * Puts off the real opening until there is text to show. Open uses the terms kept in a static
 * field, or fetches them under the loading overlay and goes on in Arrived. Both ways end in Show,
 * which builds the column afresh in the current language and only then calls the base Open.
 */
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>The terms of the server in use. They are fetched once a run, and shown in the language of now.</summary>
public sealed class TermsOfServiceDialog : ColumnDialog
{
    private static TermsOfServiceDto? terms;

    private readonly UiScrollView _page;
    private UiColumn? _text;

    public TermsOfServiceDialog() : base(Localization.Label("terms.title"))
    {
        _page = Body.Put(new UiScrollView(0, 0, Body.Width + 32, 800) { ThumbStays = true, Margin = 12, Focusable = true });
        Body.Buttons(CloseButton());
    }

    public override void Open()
    {
        if (terms is not null)
        {
            Show(terms);
            return;
        }
        LoadingOverlay.Instance.Active = true;
        MasterDataController.GetTermsOfService(1, reply => Arrived(reply.termsOfServiceDto), () => Arrived(null));
    }

    private void Arrived(TermsOfServiceDto? fetched)
    {
        // The overlay is shared, so it is taken down even if this dialog is gone. The terms are
        // kept in that case too. A failure leaves them null, and the next Open asks again.
        LoadingOverlay.Instance.Active = false;
        terms ??= fetched;
        if (!Alive) return;
        if (terms is not null) Show(terms);
        else MessageDialog.Notice(Localization.Label("error.title"), ServerAway.Explain("terms.failed")).OpenOnce();
    }

    /// <summary>Empty lines part the sections; the first line of a longer one is its heading.</summary>
    private void Show(TermsOfServiceDto texts)
    {
        string? text = Language.Pick(texts.string_jp, texts.string_en, texts.string_cn);
        // Show can run more than once on one dialog, and without this the old text would lie under
        // the new.
        _text?.Destroy();
        _text = _page.Content.Add(new UiColumn(16, 0, Body.Width - 8));
        foreach (string section in (text ?? "").Split("\n\n", StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            // A section "A\nb\nc" gives the heading "A" and the body "b\nc". A section of one line
            // has no heading, and its only part is the body.
            string[] parts = section.Split('\n', 2);
            if (parts.Length == 2) _text.Line(parts[0], 24, Tone.Text, Font.SerifBold, TextAlign.Left, gap: 24);
            // The wide gap of 24 goes above the section's first line, which is the heading if
            // there is one; lines below it get 6.
            foreach (var (i, line) in parts[^1].Split('\n').Index()) _text.Put(Paragraph(line, _text.Width), i == 0 && parts.Length == 1 ? 24 : 6);
        }
        _page.Offset = 0;
        base.Open();
    }

    /// <summary>The dot of a list hangs before its lines.</summary>
    private static Node Paragraph(string line, float width)
    {
        const float size = 22, lineHeight = 33;
        // A dotted line is indented by 22 + 4 = 26 and its dot drawn apart, so wrapped lines align
        // with the text and not with the dot.
        float indent = line.StartsWith('・') ? size + 4 : 0;
        var row = new Node(0, 0, width, 0);
        if (indent > 0) row.Add(new UiText(0, lineHeight / 2, "・", size, Tone.Mid));
        row.Height = row.Add(new UiParagraph(indent, 0, width - indent, line.TrimStart('・'), size, lineHeight, Tone.Mid)).Layout.Height;
        return row;
    }
}
