using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>Asks for the player's name and, before the first online game, for consent to the terms.</summary>
public sealed class NameDialog : ColumnDialog
{
    private const int MaximumLength = 10;

    private readonly UiTextField _name;
    private readonly UiCheckbox? _terms;
    private readonly UiText? _termsError;
    private readonly TextSource _forbidden = Localization.Label("name.forbidden"), _empty = Localization.Label("name.empty");

    public NameDialog(bool withTerms = false) : base(Localization.Label("name.title"))
    {
        // High up, so that the choices of an input method find room below the field.
        Top = 300;
        Body.Line(Localization.Label("name.text"), 22);
        _name = Body.Put(new UiTextField(0, 0, 0, 76, Localization.Label("name.placeholder"))
        {
            Submitted = NameRegistration,
            Changed = () =>
            {
                if (_name!.Problem == _forbidden || _name.Problem == _empty) _name.Problem = TextSource.Empty;
            },
        });
        _name.Attach<FirstFocus>();
        ValidateInputText.Guard(_name, MaximumLength);
        if (withTerms)
        {
            var row = Body.Put(new Node(0, 0, Body.Width, 92), UiTextField.ProblemRoom - 8);
            _terms = row.Add(new UiCheckbox(4, 32, Localization.Label("online.terms")) { Changed = () => _termsError!.Active = false });
            var read = row.Add(new UiButton(row.Width - 180, 0, 180, 68, Localization.Label("online.terms.read"), ButtonKind.Quiet, size: 23));
            read.Clicked = static () => new TermsOfServiceDialog().OpenOnce();
            _termsError = row.Add(new UiText(4, 78, Localization.Label("online.terms.needed"), 20, Palette.Shu, font: Font.SansBold, max: row.Width - 8) { Active = false });
        }
        Body.Put(new UiAcross(
            new UiButton(Localization.Label("common.cancel")) { Clicked = Close },
            new UiButton(Localization.Label("name.ok"), ButtonKind.Primary) { Clicked = NameRegistration }), withTerms ? 12 : UiTextField.ProblemRoom);
    }

    /// <summary>A name has been confirmed, new or not: the profile that opponents see is due.</summary>
    public static event Action? Stored;

    /// <summary>Told with the new name, for lists of the server that hold it too.</summary>
    public static event Action<string>? Renamed;

    /// <summary>The player has confirmed a name. It is stored.</summary>
    public Action? Registered { get; set; }

    public override void Open()
    {
        _name.Text = SaveData.UserName;
        _name.Problem = TextSource.Empty;
        base.Open();
        _name.SelectAll();
    }

    /// <summary>An empty name or one with forbidden characters is refused with a word, and the player can type on.</summary>
    public void NameRegistration()
    {
        string name = _name.Text;
        if (!IsOpen) return;
        bool objects = _terms is { On: false };
        _termsError?.Active = objects;
        if (name.Length == 0 || MyPageData.CheckNGWord(name))
        {
            _name.Problem = name.Length == 0 ? _empty : _forbidden;
            App.Current.Input.SetFocus(_name);
            return;
        }
        if (objects) return;
        if (_terms is not null) SaveData.TermsOfServiceCheck = 1;
        bool renamed = name != SaveData.UserName;
        SaveData.UserName = name;
        SaveData.Store.FlushSoon();
        Close();
        Stored?.Invoke();
        if (renamed) Renamed?.Invoke(name);
        Registered?.Invoke();
    }
}
