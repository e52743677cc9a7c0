using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>Holds the screen while one side of a game is fetched with its moves, and says so when that fails. When the asker has gone meanwhile, nothing happens.</summary>
public static class GameFetch
{
    public static void OfRow(Node asker, OnlineRecordDto listed, Action<OnlineRecordDto> found) =>
        Await(asker, found, (success, failure) => OnlineRecord.GetOnlineRecordKifuList(listed.id, listed.platform, success, failure));

    public static void OfSide(Node asker, string playId, int platform, int side, Action<OnlineRecordDto> found) =>
        Await(asker, found, (success, failure) => OnlineRecord.GetOnlineRecordPlayIDOnlyList(playId, platform, side, success, failure));

    private static void Await(Node asker, Action<OnlineRecordDto> found, Action<Action<OnlineRecordJson>, Action> ask)
    {
        LoadingOverlay.Instance.Active = true;
        ask(reply => End(reply.onlineRecordList?.FirstOrDefault(), "browser.expired"), () => End(null, "browser.failed.game"));

        void End(OnlineRecordDto? game, string otherwise)
        {
            LoadingOverlay.Instance.Active = false;
            if (!asker.Alive || SceneChanger.IsChanging) return;
            if (game is null) UiToast.Fail(otherwise);
            else found(game);
        }
    }
}
