using System.Text.Encodings.Web;
using System.Text.Json;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>What a record slot holds. The members are the keys of its JSON, in this order; most mean what they do in <see cref="KifuData"/>.</summary>
public sealed record KifuLocalUserData
{
    private static readonly JsonSerializerOptions Json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, RespectNullableAnnotations = true };

    /// <summary>The slot it was saved into, which it leaves when an earlier record is deleted.</summary>
    public int id { get; init; }

    public string generateId { get; init; } = "";
    public string kifu { get; init; } = "";
    public int level { get; init; }
    public int result { get; init; }
    public int playType { get; init; }
    public int time { get; init; }
    public int count { get; init; }
    public int order { get; init; }
    public int unique { get; init; }
    public int outeCount { get; init; }
    public string appVer { get; init; } = "";

    /// <summary>1 when a move was taken back.</summary>
    public int int01 { get; init; }

    public int int02 { get; init; }
    public int int03 { get; init; }

    /// <summary>The title.</summary>
    public string string01 { get; init; } = "";

    /// <summary>The mates that were found.</summary>
    public string string02 { get; init; } = "";

    public string string03 { get; init; } = "";
    public string insertDatetime { get; init; } = "";
    public string insertDate { get; init; } = "";

    /// <summary>The openings and castles that were recognised, in that order.</summary>
    public IReadOnlyList<int>? senkeiUsedIDList { get; init; } = [];

    public int teai { get; init; }

    /// <summary>A game that has ended, still without a title.</summary>
    public static KifuLocalUserData Of(KifuData game, IEnumerable<int> openings, bool tookBack) => new()
    {
        id = 1,
        generateId = SaveData.GenerateId,
        kifu = TaikyokuLogManager.KifuToString(game.kifu),
        level = game.level,
        result = game.result,
        playType = ShogiSingleton.instance.gameSetting.shidouMode ? 0 : 1,
        time = game.time,
        count = game.kifu.Count,
        order = game.order,
        unique = game.unique,
        outeCount = Math.Max(0, game.oute_count),
        appVer = VK.ApplicationExtensions.Version,
        int01 = tookBack ? 1 : 0,
        insertDatetime = game.insertDataTtime ?? "",
        insertDate = game.insertDataTtime ?? "",
        senkeiUsedIDList = [.. openings],
        teai = game.teai,
    };

    /// <summary>None for a text that is no such record.</summary>
    public static KifuLocalUserData? FromJson(string text)
    {
        try { return JsonSerializer.Deserialize<KifuLocalUserData>(text, Json); }
        catch (JsonException) { return null; }
    }

    public string ToJson() => JsonSerializer.Serialize(this, Json);

    /// <summary>The record for the screens; none when it has no moves or one that can't be played.</summary>
    public KifuData? ToKifuData() => TaikyokuLogManager.StringToLegalKifu(kifu, teai) is { Count: > 0 } moves
        ? new KifuData(id, moves, level, result, playType, time, count, order, unique, outeCount, string01, insertDatetime, string02, teai)
        : null;
}
