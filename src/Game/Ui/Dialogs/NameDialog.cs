using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Asks for the player's name.</summary>
public sealed class NameDialog : ColumnDialog
{
    private const int MaximumLength = 10;

    private readonly UiTextField _name;
    private readonly TextSource _forbidden = Localization.Label("name.forbidden"), _empty = Localization.Label("name.empty");

    public NameDialog() : base(Localization.Label("name.title"))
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
        ValidateInputText.Guard(_name, MaximumLength);
        Body.Put(new UiAcross(
            new UiButton(Localization.Label("common.cancel")) { Clicked = Close },
            new UiButton(Localization.Label("name.ok"), ButtonKind.Primary) { Clicked = NameRegistration }), UiTextField.ProblemRoom);
    }

    /// <summary>Told with the new name, for lists of the server that hold it too.</summary>
    public static event Action<string>? Renamed;

    /// <summary>The player has confirmed a name. It is stored.</summary>
    public Action? Registered { get; set; }

    public override void Open()
    {
        _name.Text = SaveData.UserName;
        _name.Problem = TextSource.Empty;
        base.Open();
        App.Current.Input.SetFocus(_name);
        _name.SelectAll();
    }

    /// <summary>An empty name or one with forbidden characters is refused with a word, and the player can type on.</summary>
    public void NameRegistration()
    {
        string name = _name.Text;
        if (!IsOpen) return;
        if (name.Length == 0 || MyPageData.CheckNGWord(name))
        {
            _name.Problem = name.Length == 0 ? _empty : _forbidden;
            App.Current.Input.SetFocus(_name);
            return;
        }
        bool renamed = name != SaveData.UserName;
        SaveData.UserName = name;
        SaveData.Store.FlushSoon();
        Close();
        StoreHooks.SendProfile();
        if (renamed) Renamed?.Invoke(name);
        Registered?.Invoke();
    }
}
