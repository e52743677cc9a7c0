using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>An error with its number. The only way on is the title; a further one lies over this one.</summary>
public sealed class ErrorCodeDialog : ColumnDialog
{
    private bool _isFirst = true;

    private ErrorCodeDialog(ErrorCode code) : base(Localization.Label("error.title"))
    {
        Back = ChangeScene;
        Body.Paragraph(ServerAway.Explain(code == ErrorCode.E14 ? "error.network" : "error.text"));
        Body.Line($"Error Code : {(int)code}", 22, Tone.Soft, Font.SansBold);
        Body.Buttons(new UiButton(Localization.Label("common.title"), ButtonKind.Primary, Icon.Home) { Clicked = ChangeScene });
    }

    public static void Create(ErrorCode errorCode) => new ErrorCodeDialog(errorCode).OpenOnce();

    private void ChangeScene()
    {
        if (!_isFirst) return;
        _isFirst = false;
        SceneChanger.SceneChangeStart(Scene.Title);
    }
}
