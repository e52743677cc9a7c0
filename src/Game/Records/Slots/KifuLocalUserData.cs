using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>What a record slot holds. The members are the keys of its JSON, in this order; most mean what they do in <see cref="KifuData"/>.</summary>
public sealed partial record KifuLocalUserData
{
    private static readonly Lazy<Json> Format = new(static () => new(new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, RespectNullableAnnotations = true }));

    /// <summary>The slot it was saved into, which it leaves when an earlier record is deleted.</summary>
    public int id { get; set; }

    public string generateId { get; set; } = "";
    public string kifu { get; set; } = "";
    public int level { get; set; }
    public int result { get; set; }
    public int playType { get; set; }
    public int time { get; set; }
    public int count { get; set; }
    public int order { get; set; }
    public int unique { get; set; }
    public int outeCount { get; set; }
    public string appVer { get; set; } = "";

    /// <summary>1 when a move was taken back.</summary>
    public int int01 { get; set; }

    public int int02 { get; set; }
    public int int03 { get; set; }

    /// <summary>The title.</summary>
    public string string01 { get; set; } = "";

    /// <summary>The mates that were found.</summary>
    public string string02 { get; set; } = "";

    public string string03 { get; set; } = "";
    public string insertDatetime { get; set; } = "";
    public string insertDate { get; set; } = "";

    /// <summary>The openings and castles that were recognised, in that order.</summary>
    public IReadOnlyList<int>? senkeiUsedIDList { get; set; } = [];

    public int teai { get; set; }

    /// <summary>Whose side the record is told from, in a game between others. Own games hold no names.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? player1Name { get; set; }

    /// <summary>The opponent in such a game.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? player2Name { get; set; }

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
        try { return JsonSerializer.Deserialize(text, Format.Value.KifuLocalUserData); }
        catch (JsonException) { return null; }
    }

    public string ToJson() => JsonSerializer.Serialize(this, Format.Value.KifuLocalUserData);

    /// <summary>The record for the screens; none when it has no moves or one that can't be played.</summary>
    public KifuData? ToKifuData() => With(TaikyokuLogManager.StringToLegalKifu(kifu, teai));

    /// <summary>The record for a line of a list: its moves are read, but not played through, which would be felt over a screenful of games.</summary>
    public KifuData? ToListed()
    {
        try
        {
            var moves = TaikyokuLogManager.StringToKifu(kifu);
            return moves.Exists(static move => move.koma is KOMAINF.EMPTY or KOMAINF.ENEMY) ? null : With(moves);
        }
        catch (FormatException) { return null; }
    }

    private KifuData? With(List<GameProgram.Te>? moves) => moves is { Count: > 0 }
        ? new KifuData(id, moves, level, result, playType, time, count, order, unique, outeCount, string01, insertDatetime, string02, teai)
        {
            player1Name = player1Name ?? "",
            player2Name = player2Name ?? "",
        }
        : null;

    /// <summary>Made by the compiler, so that the first list doesn't wait for reflection.</summary>
    [JsonSerializable(typeof(KifuLocalUserData))]
    private sealed partial class Json : JsonSerializerContext;
}
