namespace Shogi.Wire;

/// <summary>The kinds of platform account. A desktop has no provider: the key of the computer's user stands in the place of kind 1.</summary>
public enum SocialType
{
    None = -1,
    Editor,
    GoogleSignIn,
    SignInWithApple,
}
