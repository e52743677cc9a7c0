using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>The record screen.</summary>
internal sealed class KifuplaySetUpScreen : Node
{
    public KifuplaySetUpScreen() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        KifuPlaySetUpManager.Start();
        Add(new UiGround());
        var header = Add(new UiHeader(Localization.Label("records.title"), Icon.Clock) { Back = TitleReturner.Title, Action = () => Add(new RecentGamesDialog()).Open() });
        header.ActionButton.Name = "log.title";
        EscapeManager.Instance!.EscapeAction += TitleReturner.Title;
        // Whoever comes back from a replay finds the place in the list again.
        Add(new SlotList(124, SceneChanger.LastSceneName == Scene.KifuPlay ? KifuPlay.id : 1));
    }
}
