using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>Names the openings and castles that the player builds in one game, each once, and counts those of online games.</summary>
public sealed class OpeningWatch(GameMoveController game)
{
    /// <summary>Oldest first.</summary>
    public List<int> Ids { get; } = [];

    /// <summary>Online only: "id_move," for each.</summary>
    public string SendData { get; private set; } = "";

    /// <summary>A formation is new, and the player wants to be told in this kind of game.</summary>
    public event Action<Formation>? Announced;

    /// <summary>For a move that is on the board and in the log, before the turn passes.</summary>
    public void Check(GameProgram.Te te)
    {
        int side = game.gameProgram.gameSengo;
        if (game.netPlay)
        {
            if (!game.IsNetworkMyTurn || Next(side, te, SaveData.OnlineSenkeiEffect && !game.comebackMoving) is not { } id) return;
            SendData += $"{id}_{game.log.Count},";
            // After a lost line it only has to be remembered: it was counted and heard when the move was first played.
            if (game.comebackMoving) return;
            if (game.CountsOnline) CountOnline(id);
            // Over the sound of the piece, which a drop or a carried piece makes in this very frame.
            SoundManager.CallSE((int)SoundName.Se.SE_Senkei);
        }
        else if (side == game.PersonSide)
        {
            while (Next(side, te, SaveData.OfflineSenkeiEffect) is not null) { }
        }
    }

    private int? Next(int side, GameProgram.Te te, bool announce)
    {
        if (SenkeiRecogniser.FirstNew(game.gameProgram.kyokumen, side, te, game.log.Count, Ids) is not { } formation) return null;
        Log.Info($"{Language.Pick(formation.Names)}: ID={formation.Id}");
        Ids.Add(formation.Id);
        if (announce) Announced?.Invoke(formation);
        return formation.Id;
    }

    private static void CountOnline(int id)
    {
        SaveData.SenkeiCountSaveRecord(id, SaveData.SenkeiCountLoad(id) + 1);
        if (SaveData.SenkeiIDBest == 0) SaveData.SenkeiIDBest = SaveData.SenkeiBest;
        if (SaveData.SenkeiCountLoad(id) >= SaveData.SenkeiCountLoad(SaveData.SenkeiIDBest)) SaveData.SenkeiIDBest = id;
    }
}
