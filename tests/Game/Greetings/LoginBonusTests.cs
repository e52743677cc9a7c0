/*
 * Tests the daily login bonus: its gifts, its counters, its place among the pop-ups and what is
 * left of it after a kill. Days pass by setting Server.Now and starting again on the same profile,
 * or by loading the title once more. Greeted.CloseAll walks through the pop-ups and returns their
 * names, so a test can check their order. The gifts are read as differences or totals of Sakin and
 * Diamond in the save.
 */
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Tests.Greetings;

public class LoginBonusTests() : GameTest(greets: true)
{
    /// <summary>
    /// The order matters: the first entry is the bonus and the first four are the bonus with a
    /// fortune, which FourteenDaysWithOneMissed cuts out as the expected beginning.
    /// </summary>
    private static readonly string[] Mine = ["LoginBonusDialog", "DivineAnimation", "FortuneSlip", "DivineRewardDialog", "RateDialogTitle", "NewsDialog"];

    [Fact]
    public void FourteenDaysWithOneMissed()
    {
        // By day: the gift, days in all, days in a row, the day of the week of gifts, and what the queue holds after the bonus.
        string[] expected =
        [
            "sakin 1|1 1 1|", "sakin 1|2 2 2|NewsDialog", "koban 1|3 3 3|RateDialogTitle", "sakin 1|4 4 4|", "sakin 1|5 5 5|", "sakin 2|6 6 6|RateDialogTitle",
            "koban 2|7 7 7|", "sakin 1|8 8 1|NewsDialog", "missed", "sakin 1|9 1 2|RateDialogTitle NewsDialog", "koban 1|10 2 3|", "sakin 1|11 3 4|",
            "sakin 1|12 4 5|RateDialogTitle", "sakin 2|13 5 6|",
        ];
        // One minute before midnight, so the second day can begin two minutes later.
        Server.Now = new DateTime(2030, 12, 25, 23, 59, 0);
        Server.Setting(1, "string4", "https://example.org/shogi");
        Server.Setting(9, "int2", 1);
        var first = Server.Now;
        Headless? game = null;
        // The missed day is left out only after numbering, so the day after it is still nine days
        // from the first and leaves a real gap.
        foreach (var (day, line) in expected.Index().Where(static day => day.Item != "missed"))
        {
            // The second day is two minutes after the first, so its fortune isn't ready.
            Server.Now = day == 0 ? first : first.Date.AddDays(day).AddMinutes(1);
            // The balances are read before the restart. They contain the fortune's gift of the day
            // before, which therefore doesn't count towards today's bonus.
            var (sakin, koban) = game is null ? (0, 0) : (SaveData.Sakin, SaveData.Diamond);
            game = game is null ? Start(KnownPlayer()) : Restart(game);
            game.Wait(.3);
            // Taken before CloseAll, because the fortune pays its own gift while the pop-ups are
            // being closed.
            string gift = SaveData.Diamond > koban ? $"koban {SaveData.Diamond - koban}" : $"sakin {SaveData.Sakin - sakin}";
            // Each round ends by spoiling the first three values, so they can only be right here
            // if the new day has reset them.
            Assert.Equal((0, 0, true, 1), (SaveData.TodayNormalMattaCount, SaveData.TodayGachaCount, SaveData.CanGachaNow, SaveData.DailyLoginCount));
            string[] seen = [.. game.CloseAll().Where(Mine.Contains)], before = day == 1 ? Mine[..1] : Mine[..4];
            Assert.Equal(before, seen.Take(before.Length));
            // After the missed day the line reads 9 1 2: the total goes on, the days in a row
            // start again, and the week of gifts moves on from 1 to 2. That week wraps from 7 to 1
            // on the eighth day.
            Assert.Equal(line, $"{gift}|{SaveData.TotalLogin} {SaveData.ContinuousLogin} {SaveData.ContinuousLoginSub}|{string.Join(' ', seen.Skip(before.Length))}");
            (SaveData.TodayNormalMattaCount, SaveData.TodayGachaCount, SaveData.CanGachaNow) = (3, 2, false);
        }
        // A second visit to the title on the same day brings no bonus and leaves the day's
        // counters alone. The total is 13 because one of the 14 days was missed.
        game!.App.Scenes.Load("Title");
        Assert.Empty(game.CloseAll().Intersect(Mine));
        Assert.Equal((13, 2), (SaveData.TotalLogin, SaveData.TodayGachaCount));
        game.Dispose();
    }

    /// <summary>
    /// Day 6 of the old table still pays its seventh gift, 3 koban; after day 7 a new week begins
    /// with table 1. An unreadable date starts the week afresh. Today and tomorrow give nothing,
    /// but a date far ahead doesn't lock the player out: after day 2 comes the koban of day 3.
    /// </summary>
    [Theory]
    // The last bonus day, its place in the week and the table then; what the next start gives, and the table afterwards.
    [InlineData("2030/05/09 0:00:00", 6, 0, 3, 0, 0)]
    [InlineData("2030/05/09 0:00:00", 7, 0, 0, 1, 1)]
    [InlineData("no date", 99, 1, 0, 1, 1)]
    [InlineData("2030/05/10 0:00:00", 2, 1, 0, 0, 1)]
    [InlineData("2030/05/11 0:00:00", 2, 1, 0, 0, 1)]
    [InlineData("2099/06/01 0:00:00", 2, 1, 1, 0, 1)]
    public void ASaveGoesOnWhereItStood(string last, int day, int table, int koban, int sakin, int tableAfter)
    {
        var profile = KnownPlayer();
        profile.SetText("LoginBonusGetDateSave", last);
        foreach (var (key, value) in ((string, int)[])[("FirstLoginActionSave", 1), ("ContinuousLoginSubSave", day), ("LoginBonusRewardVersionSave", table)]) profile.SetInt(key, value);
        Server.Now = new DateTime(2030, 5, 10, 12, 0, 0);
        using var game = Start(profile);
        game.Wait(.3);
        // The dialog opens only when there was a gift.
        Assert.Equal((koban, sakin, tableAfter, koban + sakin > 0), (SaveData.Diamond, SaveData.Sakin, SaveData.LoginBonusRewardVersion, LoginBonusManager.IsOpen));
    }

    [Fact]
    public void WithoutAServerThereIsNoNewDayAndWithItTheNextTitleHasOne()
    {
        Server.Away = true;
        using var game = Start(KnownPlayer());
        Assert.Empty(game.CloseAll());
        Assert.Equal((0, false), (SaveData.TotalLogin, SaveData.CanGachaNow));
        // The game isn't started again; loading the title is enough to notice the new day once the
        // server answers.
        Server.Away = false;
        game.App.Scenes.Load("Title");
        game.Wait(.3);
        Assert.Equal((1, true), (SaveData.TotalLogin, LoginBonusManager.IsOpen));
    }

    /// <summary>The profile is written between frames only, so what it holds after each frame is all that a kill can leave.</summary>
    [Fact]
    public void KilledAtAnyMomentEachGiftIsThereOnceOrStillToBeHad()
    {
        Server.Now = new DateTime(2030, 5, 10, 12, 0, 0);
        var profile = KnownPlayer();
        // Keyed by what the player has and what is marked as taken. TryAdd keeps the first copy of
        // the profile for each such state.
        Dictionary<string, Dictionary<string, object>> kills = [];
        using (var game = Launch(profile))
        {
            game.App.Persistent.Attach(new EveryFrame(() => kills.TryAdd(
                $"{SaveData.Sakin} {SaveData.TotalLogin} {SaveData.LoginBonusGetDate != ""} {SaveData.DivineTime != ""} {SaveData.HasDoubledDivineReward}", new(profile.All))));
            TakeAll(game);
        }
        // Each step raises the sakin together with its mark. A gift paid a frame before or after
        // its mark would show up as a fifth state.
        Assert.Equal(["0 0 False False 0", "1 1 True False 0", "2 1 True True 0", "3 1 True True 1"], kills.Keys);
        foreach (var left in kills.Values)
        {
            // What the last run left in memory must go before the kept profile is put in place, or
            // the next start wouldn't resemble one after a kill.
            Forget();
            profile.Replace(left);
            using var game = Launch(profile);
            TakeAll(game);
            Assert.Equal((3, 1), (SaveData.Sakin, SaveData.TotalLogin));
        }

        // Goes through bonus, fortune and doubling from wherever the profile stands, and skips
        // what has been taken already. That is why the total is 3 sakin from each of the four
        // states.
        static void TakeAll(Headless game)
        {
            game.WaitForScene("Title");
            game.Fortune().Dice = new Greeted.Dice(1, 0);
            game.CloseAll();
            // With the draw still open this tap makes it; the tap after CloseAll then opens the
            // slip again, where the doubling is offered.
            if (DailyFortune.CanDraw) game.Tap("fortune.card");
            game.CloseAll();
            game.Tap("fortune.card");
            game.Wait(.4);
            if (!game.Shows("fortune.double")) return;
            game.Tap("fortune.double");
            game.Tap("fortune.watch");
            game.WaitFor(static () => !DailyFortune.CanDouble, 40);
            // One more frame, so that EveryFrame also sees the state after the doubling.
            game.Step();
        }
    }

    private sealed class EveryFrame(Action look) : Component
    {
        protected override void LateStep() => look();
    }
}
