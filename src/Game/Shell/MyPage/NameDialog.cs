/*
 * Lets the player edit the saved name and confirm it by the button or from the text field; both
 * end in NameRegistration. That method checks the text, saves it, closes the dialog and then tells
 * the others. Renamed is static and reports only a different name, while Registered belongs to one
 * dialog and runs after each accepted confirmation.
 */
using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Asks for the player's name.</summary>
public sealed class NameDialog : UiDialog
{
    private const int MaximumLength = 10;

    private readonly UiTextField _name;
    private readonly TextSource _forbidden = Localization.Label("name.forbidden");

    public NameDialog() : base(32, 300, 656, 366, Localization.Label("name.title"))
    {
        Sheet.Add(new UiText(328, 106, Localization.Label("name.text"), 22, Tone.Mid, TextAlign.Centre, max: 592));
        _name = Sheet.Add(new UiTextField(32, 138, 592, 76, Localization.Label("name.placeholder"))
        {
            Submitted = NameRegistration,
            Changed = () =>
            {
                // Typing clears only the complaint about forbidden characters; another problem
                // stays.
                if (_name!.Problem == _forbidden) _name.Problem = TextSource.Empty;
            },
        });
        ValidateInputText.Guard(_name, MaximumLength);
        Sheet.Add(new UiButton(32, 252, 288, 84, Localization.Label("common.cancel")) { Clicked = Close });
        Sheet.Add(new UiButton(336, 252, 288, 84, Localization.Label("name.ok"), ButtonKind.Primary) { Clicked = NameRegistration });
    }

    /// <summary>Told with the new name, for lists of the server that hold it too.</summary>
    public static event Action<string>? Renamed;

    /// <summary>The player has confirmed a name. It is stored.</summary>
    public Action? Registered { get; set; }

    /// <summary>
    /// Starts from the saved name each time, so text left by a cancelled edit is dropped.
    /// </summary>
    public override void Open()
    {
        _name.Text = SaveData.UserName;
        _name.Problem = TextSource.Empty;
        base.Open();
        App.Current.Input.SetFocus(_name);
        _name.SelectAll();
    }

    /// <summary>An empty name or one with forbidden characters leaves the question open.</summary>
    public void NameRegistration()
    {
        string name = _name.Text;
        // The check of IsOpen ignores a submission that comes once the dialog is closed. An empty
        // name shows no problem.
        if (!IsOpen || name.Length == 0) return;
        if (MyPageData.CheckNGWord(name))
        {
            _name.Problem = _forbidden;
            return;
        }
        // Must be compared before the next line overwrites the saved name.
        bool renamed = name != SaveData.UserName;
        SaveData.UserName = name;
        SaveData.Store.FlushSoon();
        Close();
        StoreHooks.SendProfile();
        if (renamed) Renamed?.Invoke(name);
        Registered?.Invoke();
    }
}
