/*
 * Opens the save, restores the room and reconnection data, sets the language and attaches the
 * lasting components, and loads the first scene last, when all of that is in place.
 */
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Sets up what outlives every screen.</summary>
public static class Startup
{
    public static void Begin(App app)
    {
        DateTimeConverter.UseEverywhere();
        SaveData.Open(app.Preferences);
        SaveData.LoadRoomdIdSave();
        ServerSave.LoadOnlineForceReconnectUseSave();
        app.Persistent.Attach<LoginTimer>();
        Language.SetLanguage();
        AiPlayers.Introduce();
        app.Persistent.Attach<SceneChanger>();
        app.Persistent.Attach<SoundManager>();
        app.Scenes.Load(Screens.First);
    }
}
