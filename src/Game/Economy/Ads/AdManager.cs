using MessagePack;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Economy;

/// <summary>The list that says what is shown at each spot: the server's, else the last that it sent, else the built-in one. So there always is one.</summary>
public static class AdManager
{
    public const int RewardSpot = 1, BannerSpot = 2;

    private static AdJson? adView;

    public static AdJson AdView => adView ??= Filled(Stored()) ?? new AdJson { adList = [new() { spot = RewardSpot, active = true, percent = 100 }] };

    /// <summary>Once a run; a failure changes nothing.</summary>
    public static void Fetch() => WebRequestExtensions.SendWebRequest<AdJson>(Url.Ad("GetAdList"), [], static reply =>
    {
        SaveData.AdLastData = StringFormat.Serialize(reply);
        adView = Filled(reply);
    });

    public static AdDto? Judge(int spot) => Judge(spot, AdView, App.Current.Host.SystemLanguage, RandomProvider.GetThreadRandom());

    /// <summary>Draws one of the spot's active rows by percent. What they leave of 100 is the chance of none.</summary>
    /// <param name="language">The machine's, as a tag such as "ja".</param>
    public static AdDto? Judge(int spot, AdJson list, string language, Random dice)
    {
        float max = 100;
        foreach (var row in list.adList ?? [])
        {
            if (row is not { active: true } || row.spot != spot || !JudgeLanguage(row, language)) continue;
            if (dice.NextSingle() * max <= row.percent) return row;
            max -= row.percent;
        }
        return null;
    }

    private static bool JudgeLanguage(AdDto row, string tag)
    {
        if (string.IsNullOrEmpty(row.language)) return true;
        string name = tag switch { ['j', 'a', ..] => "japanese", ['z', 'h', ..] => "chinese", ['e', 'n', ..] => "english", _ => "unknown" };
        return row.language.Split(',').Any(entry => !entry.Contains('!') && entry.Contains(name, StringComparison.OrdinalIgnoreCase));
    }

    private static AdJson? Filled(AdJson? list) => list is { adList.Count: > 0 } ? list : null;

    private static AdJson? Stored()
    {
        try { return SaveData.AdLastData is not "" and var text ? StringFormat.Deserialize<AdJson>(text) : null; }
        catch (Exception exception) when (exception is FormatException or InvalidDataException or MessagePackSerializationException) { return null; }
    }
}
