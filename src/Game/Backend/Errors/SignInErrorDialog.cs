using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>Says that signing in has failed. A screen has at most one.</summary>
public sealed class SignInErrorDialog() : MessageDialog(Localization.Label("error.signin"), Localization.Label("error.signin.text"), Answer.Close)
{
    public static void Create(Node root) => (root.Children.OfType<SignInErrorDialog>().FirstOrDefault() ?? root.Add(new SignInErrorDialog())).Open();
}
