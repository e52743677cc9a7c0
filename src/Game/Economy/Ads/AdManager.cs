using MessagePack;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Economy;

/// <summary>The list that says what is shown at each spot: the server's, else the last that it sent, else the built-in one.</summary>
public static class AdManager
{
    public const int RewardSpot = 1, BannerSpot = 2;

    /// <summary>The list in force; none until the server has answered, or won't.</summary>
    public static AdJson? AdView { get; private set; }

    public static AdStatus AdStatus { get; set; } = AdStatus.Loading;

    /// <summary>Comes once a run, also when the server is away.</summary>
    public static event Action? OnLoaded;

    /// <summary>Once a run.</summary>
    public static void Fetch()
    {
        string address = Url.Ad("GetAdList");
        WebRequestExtensions.SendWebRequest<AdJson>(address, [], reply =>
        {
            SaveData.AdLastData = StringFormat.Serialize(reply);
            Log.Info($"AdManager Url : {address}\n{SaveData.AdLastData}");
            End();
        }, End);
    }

    public static AdDto? Judge(int spot) => Judge(spot, AdView, User.SystemLanguage, RandomProvider.GetThreadRandom());

    /// <summary>Draws one of the spot's active rows by percent. What they leave of 100 is the chance of none.</summary>
    /// <param name="language">The machine's, by its English name.</param>
    public static AdDto? Judge(int spot, AdJson? list, string language, Random dice)
    {
        float max = 100;
        foreach (var row in list?.adList ?? [])
        {
            if (row is not { active: true } || row.spot != spot || !JudgeLanguage(row, language)) continue;
            if (dice.NextSingle() * max <= row.percent) return row;
            max -= row.percent;
        }
        return null;
    }

    private static bool JudgeLanguage(AdDto row, string language) => string.IsNullOrEmpty(row.language)
        || row.language.Split(',').Any(entry => !entry.Contains('!') && entry.Contains(language, StringComparison.OrdinalIgnoreCase));

    /// <summary>An empty list counts as none.</summary>
    private static void End()
    {
        AdView = Stored() is { adList.Count: > 0 } list ? list : new AdJson { adList = [new() { spot = RewardSpot, active = true, percent = 100 }] };
        AdStatus = AdStatus.Loaded;
        OnLoaded?.Invoke();
    }

    private static AdJson? Stored()
    {
        try { return SaveData.AdLastData is not "" and var text ? StringFormat.Deserialize<AdJson>(text) : null; }
        catch (Exception exception) when (exception is FormatException or InvalidDataException or MessagePackSerializationException) { return null; }
    }
}
