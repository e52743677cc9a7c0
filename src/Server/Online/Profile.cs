/*
 * Carries a player's public figures between the game's form, the profiles table and the replies to
 * other players. Of reads them from a form, Save writes them as the account's only row, and Find
 * reads that row back. A new figure therefore needs a property, a line in Of, a column in Find and
 * three places in Save.
 */
namespace Shogi.Server.Online;

/// <summary>What others may see of a player. The figures live in the player's game, which only reports them.</summary>
internal sealed record Profile
{
    private const int HighestRank = 33;

    /// <summary>
    /// Find fills these properties from columns of the same name, count_all going to CountAll, so a
    /// property can't be renamed without its column or an alias.
    /// </summary>
    public string Name { get; init; } = "";
    public int Rank { get; init; }
    public int Rate { get; init; }
    public int CountAll { get; init; }
    public int CountWin { get; init; }
    public int WinConsective { get; init; }
    public int Tactics { get; init; }
    public string LogBattle { get; init; } = "";
    public string Icon { get; init; } = "";
    public int BattleCard { get; init; } = 1;

    /// <summary>
    /// The name is cleaned here, before it is stored, so what Find returns needs no further
    /// cleaning: "A,B#" is kept as "AB".
    /// </summary>
    public static Profile Of(Form form) => new()
    {
        Name = PlayerName.Clean(form.Text("name")),
        Rank = form.Int("rank", 0, HighestRank),
        Rate = form.Int("rate", 0, 9999),
        CountAll = form.Int("count_all", 0),
        CountWin = form.Int("count_win", 0),
        WinConsective = form.Int("win_consective", 0),
        Tactics = form.Int("tactics"),
        LogBattle = form.Text("log_battle"),
        Icon = form.Text("icon"),
        BattleCard = form.Int("battle_card"),
    };

    /// <summary>Null for an account that has never sent one.</summary>
    public static Task<Profile?> Find(Sql sql, long account) => sql.First<Profile>(
        "select name, rank, rate, count_all, count_win, win_consective, tactics, log_battle, icon, battle_card from profiles where account_id = @account", new { account });

    /// <summary>
    /// A later report overwrites every figure, even with lower ones, and the stamp moves along. A
    /// column missing from the update part would keep the value of the first report for good.
    /// </summary>
    public Task Save(Sql sql, long account, long stamp) => sql.Execute("""
        insert into profiles (account_id, name, rank, rate, count_all, count_win, win_consective, tactics, log_battle, icon, battle_card, at)
        values (@account, @Name, @Rank, @Rate, @CountAll, @CountWin, @WinConsective, @Tactics, @LogBattle, @Icon, @BattleCard, @stamp)
        on conflict (account_id) do update set name = excluded.name, rank = excluded.rank, rate = excluded.rate, count_all = excluded.count_all,
            count_win = excluded.count_win, win_consective = excluded.win_consective, tactics = excluded.tactics, log_battle = excluded.log_battle,
            icon = excluded.icon, battle_card = excluded.battle_card, at = excluded.at
        """, new { account, Name, Rank, Rate, CountAll, CountWin, WinConsective, Tactics, LogBattle, Icon, BattleCard, stamp });
}
