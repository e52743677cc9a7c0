using Shogi.Rules;
using Shogi.Server.Hub;
using Shogi.Server.Online;
using Shogi.Server.Records;
using Shogi.Server.Storage;

namespace Shogi.Server.Tests;

/// <summary>Stores finished games as the hub does, without playing them.</summary>
internal static class TestRecords
{
    /// <summary>The first mover brings the rook to the fourth file, which is the opening 46.</summary>
    public const string FourthFile = "7776FU3334FU6766FU8384FU2868HI8485FU8877KA7162GI";

    /// <summary>Makes the account unless it is there.</summary>
    public static async Task<Player> Player(this TestServer server, string id, string name, int rank = 0, string avatar = "")
    {
        await server.Execute("insert into accounts (generate_id) values (@id) on conflict do nothing", new { id });
        long account = (await server.Query<long>("select id from accounts where generate_id = @id", new { id })).Single();
        return new Player(account, 0, new Profile { Name = name, Rank = rank, Icon = avatar });
    }

    /// <param name="loser">A side, or none for a draw.</param>
    /// <returns>The game's play id.</returns>
    public static async Task<string> Game(this TestServer server, Player first, Player second, int? loser = 1, string kifu = FourthFile, int teai = 0)
    {
        var setup = new GameSetup(Guid.NewGuid().ToString("N"), [first, second], 0, teai, 0, default!, AmongFriends: false);
        var moves = KifuUtility.StringToLegalKifu(kifu, new GameProgram(teai).kyokumen);
        var game = new FinishedGame(setup, moves, new GameProgress(kifu, [0, 0], 3725, new Verdict(loser is null ? EndReason.Repetition : EndReason.Resignation, loser)));
        await server.Get<Database>().Write(sql => server.Get<RecordStore>().Add(sql, game));
        return setup.PlayId;
    }
}
