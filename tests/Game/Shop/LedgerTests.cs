/*
 * Plays fifty random deeds, among them draws, exchanges, purchases, tosses and presents, while the
 * server goes away, buttons are clicked twice and the game is killed. Disk is the profile that
 * outlives a killed game: the next one starts from what was written at the moment of the kill. At
 * the end the title settles what is still open. The balances are then worked out anew from the
 * server's replies and receipts and from the tosses and packs counted in the loop.
 */
using MessagePack;
using Shogi.Game.Economy;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Shop;

/// <summary>No coin is lost or made: after any mishap the purse agrees with the server's own rows.</summary>
public class LedgerTests : GameTest
{
    /// <summary>
    /// An exchange for 12 points instead of 40 comes about several times in fifty turns. Fifty
    /// draws of ten would cost 4500 koban, so the purse can't run dry.
    /// </summary>
    private const int Koban = 50_000, Dust = 5003, ExchangePoints = 12, Chosen = 658;

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void ThePurseIsWhatWasGrantedLessWhatWasBought(int seed)
    {
        Drawing.Content("\"exchangePoints\": 40", $"\"exchangePoints\": {ExchangePoints}");
        Drawing.Content("\"videoDraws\": 3", "\"videoDraws\": 50");
        var (dice, disk) = (new Random(seed), new Disk());
        disk.SetInt("BGConfSave", -1);
        // There is no using here, as the loop disposes of a killed game and puts the next one in
        // this variable.
        var game = Drawing.AtGacha(Koban, profile: disk);
        var gacha = GachaEventManager.Held!;
        SaveData.Sakin = Dust;
        // Puts the opening balances on the disk, so that a kill in the first turn can't lose them.
        disk.Flush();
        var (tossed, packs) = (0, 0);
        for (int turn = 0; turn < 50; turn++)
        {
            int deed = dice.Next(8);
            if (deed < 2) Server.Command("present", "all", deed == 0 ? "koban" : "zevovu", $"{1 + dice.Next(9)}", "a present");
            game.Enter(deed is 2 or 3 or 4 or 7 ? Scene.AvatarShop : Scene.Title);
            // What the mishaps before have left to be shown.
            game.Wait(.3);
            while (DialogOpenClose.CloseTop()) game.Wait(.3);
            (SaveData.TodayGachaCount, int tickets) = (0, SaveData.AvatarTicket);
            // With enough points the shop offers the exchange in place of the draws, so that arm
            // must come before those of 2, 3 and 7. The last step of a way is kept apart below, as
            // the mishap strikes there.
            string[] way = deed switch
            {
                < 2 => ["present.title", "present.get"],
                2 or 3 or 7 when game.Shows("gacha.bonus") => ["gacha.bonus", $"choose{Chosen}", "gacha.bonus.yes"],
                2 => ["gacha.one", "gacha.draw"],
                3 => ["gacha.ten", "gacha.draw"],
                4 => ["to.zevovu", "x9", "zevovu.buy.yes"],
                5 => ["toss.title", "toss.play"],
                7 => ["gacha.video", "gacha.video.yes"],
                _ => ["purse", SaveData.Sakin >= 5 ? "dust.exchange" : "dust.short"],
            };
            game.Taps(way[..^1]);
            var button = game.Find<UiButton>(way[^1]);
            // 0 takes the server away, 1 clicks twice, 2 does nothing, 3 kills the game at once
            // and 4 a frame later.
            int mishap = dice.Next(5);
            if (mishap == 0) Server.Away = true;
            if (mishap == 1 || deed is 4 or 5 or 6)
            {
                // A double click. What needs no server is on the disk a frame later.
                var box = button.CanvasBox;
                game.Tap(box.MidX, box.MidY);
                game.Tap(box.MidX, box.MidY);
                game.Step();
            }
            else button.Click();
            // The mishap is for the draw that follows the clip.
            while (deed == 7 && AdReward.Instance.IsShowing) game.Step();
            (tossed, packs) = (tossed + (deed == 5 ? SaveData.AvatarTicket - tickets : 0), packs + (deed == 4 ? 1 : 0));
            if (mishap == 0)
            {
                game.Settle();
                Server.Away = false;
            }
            if (mishap < 3) continue;
            if (mishap == 4) game.Step();
            // Taken before the requests end and the game is disposed of, as either might still
            // write. Flush puts a new dictionary in Written, so this one stays as it was. The
            // server finishes its work, and the next game has to find out about it.
            var written = disk.Written;
            GameServer.AwaitRequests();
            game.Dispose();
            Forget();
            disk.Replace(written);
            Drawing.OnDay(0);
            game = Start(disk);
        }
        game.Enter(Scene.Title);

        int Presents(PresentKind kind) => Server.Query<int>("select amount from present_receipts where kind = @kind", new { kind = (int)kind }).Sum();
        // A void reply stands for a draw that was taken back, so it is left out of the sums.
        List<List<GachaResultDto>> Replies(string path) => [.. Server.Query<byte[]>("select reply from replies where path = @path", new { path })
            .Select(static reply => MessagePackSerializer.Deserialize<GachaResultJson>(reply)).Where(static reply => reply.error != Protocol.Void).Select(static reply => reply.gachaResults!)];
        var (draws, exchanges) = (Replies("/Gacha/DrawGacha"), Replies("/Gacha/ExchangeRevolution").Count);
        // A video draw has one item like a paid single draw. The koban sum below therefore charges
        // 10 for it, and this number gives them back.
        int videos = Server.Query<int>("select video_draws from gacha_players").Single();
        var chosen = new GachaResultDto { item_id = Chosen, rarity = gacha.Provisions.First(static prize => prize.item_id == Chosen).rarity };
        var parts = draws.SelectMany(static items => items).Concat(Enumerable.Repeat(chosen, exchanges)).GroupBy(static item => item.item_id).ToList();
        // A run in which too little happened would prove nothing.
        Assert.InRange(draws.Count, 5, 50);
        Assert.True(exchanges > 0 && videos > 0, $"{exchanges} exchanges, {videos} video draws");
        Assert.Equal((draws.Sum(static items => items.Count) - ExchangePoints * exchanges, videos), (SaveData.RevolutionBonus, SaveData.DrawFreeGachaCount));
        // In avatar tickets: ten are a koban, and two a grain of dust.
        Assert.Equal(10 * (Koban + Presents(PresentKind.Diamond) - 40 * packs + 10 * videos - draws.Sum(static items => items.Count == 1 ? 10 : 90)) + 2 * Dust + tossed,
            10 * SaveData.Diamond + 2 * SaveData.Sakin + SaveData.AvatarTicket);
        // Of three copies of a part one is owned and two become zevovu. The other terms are the 1
        // at the start, the presents and 9 for a pack.
        Assert.Equal(1 + Presents(PresentKind.Zevovu) + 9 * packs + parts.Sum(copies => (copies.Count() - 1) * gacha.Row.ZevovuFor(copies.First().rarity)), Balances.Of(ItemType.Zevovu));
        Assert.Equal(parts.Select(static copies => copies.Key).Order(), gacha.Prizes.Where(static prize => prize.Part.IsOwned).Select(static prize => prize.Part.id).Order());
        game.Dispose();
    }

    /// <summary>Writes as the real profile does, so that a kill loses what it would lose.</summary>
    private sealed class Disk : MemoryPreferences, IPreferences
    {
        private bool _due;

        /// <summary>
        /// Holds a copy of the values as last flushed; changes made since then are missing, as they
        /// would be after a kill.
        /// </summary>
        public Dictionary<string, object> Written { get; private set; } = [];

        public override bool Flush()
        {
            (Written, _due) = (new(All), false);
            return true;
        }

        /// <summary>
        /// Leaves the writing to the next Step, so a kill before that frame loses the change.
        /// </summary>
        public void FlushSoon() => _due = true;

        public void Step(double seconds)
        {
            if (_due) Flush();
        }
    }
}
