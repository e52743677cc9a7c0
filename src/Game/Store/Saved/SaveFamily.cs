namespace Shogi.Game.Store;

/// <summary>Values of <see cref="SaveData"/> that differ only by an index, for those who must go through all that are stored.</summary>
public sealed class SaveFamily
{
    public static readonly SaveFamily UserKifu = new("UserKifuSave"), DailyTsume = new("DailyTsumeSave"), TsumeFavoritesStage = new("njA5sMsrPJnA"),
        JosekiLearnShown = new("JosekiLearnShownSave"), ShownJoseki = new("5rShW5pHSFWX"), ShowNewsID = new("ksjY8ufORBKi"), OnlineIconBuy = new("OnlineIconBuySave"),
        NewEventGet = new("NewEventGetSave_"), NewEventSlot = new("NewEventSlotSave_"), UserEventDescriptionShow = new("UserEventDescriptionShowSave_"),
        DrawersOwed = new("DrawersOwedSave_");

    private readonly string _prefix;

    private SaveFamily(string prefix) => _prefix = prefix;

    /// <summary>Ints or texts by their index, which is numbers joined by "_".</summary>
    public IEnumerable<(string Index, object Value)> Stored =>
        from pair in SaveData.Store.All
        where pair.Key.StartsWith(_prefix, StringComparison.Ordinal) && IsIndex(pair.Key[_prefix.Length..])
        select (pair.Key[_prefix.Length..], pair.Value);

    public void Set(string index, int value) => SaveKeys.Set(Key(index), value);

    public void Set(string index, string value) => SaveKeys.Set(Key(index), value);

    private static bool IsIndex(string text) => text.Length > 0 && text.All(static sign => char.IsAsciiDigit(sign) || sign is '_' or '-');

    private string Key(string index) => IsIndex(index) ? _prefix + index : throw new FormatException("That is no index");
}
