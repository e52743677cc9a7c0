using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Avatars;

/// <summary>The catalogue of parts, the sets and the stored avatars. The tables are read when they are first asked for. Main thread only.</summary>
public static class AvatarManager
{
    public const char splitCharAvatar = '_';

    private static readonly Lazy<AvatarMaster[]> BuiltInParts = new(static () =>
    [
        .. Rows("catalogue", static (text, number) =>
            new AvatarMaster(number(0), number(1), number(2), number(3), number(4), number(5), text(6), text(7), text(8), text(9), text(10), number(11), number(12), number(13))),
    ]);

    private static IReadOnlyList<AvatarMaster>? parts;
    private static IReadOnlyList<AvatarShopSetMaster>? sets;

    public static IReadOnlyList<AvatarMaster> AvatarMasterList => parts ?? BuiltInParts.Value;

    public static IReadOnlyList<AvatarShopSetMaster> AvatarShopSetMasterList => sets ??=
    [
        .. Rows("sets", static (text, number) =>
            new AvatarShopSetMaster(number(0), number(1), number(2), number(3), number(4), number(5), number(6), text(7), text(8), text(9), number(10), number(11))),
    ];

    /// <summary>Male, female and whole body, made anew each time.</summary>
    public static IReadOnlyList<AvatarData> AvatarDataDefaultList =>
        [new(11, 2, 6, 5, 0, 0, 1, 1, 1, -1, 0), new(1, 1, 1, 1, 0, 0, 1, 1, 1, -1, 0), new(11, 2, 6, 5, 0, 0, 1, 1, 1, 1, 0)];

    /// <summary>
    /// Takes the server's tables; an empty one leaves things as they are. The sets are gone through only after the parts are in place:
    /// pass a query, not a list, so that their slots are filled with the new rows.
    /// </summary>
    public static void Replace(IEnumerable<AvatarMaster> serverParts, IEnumerable<AvatarShopSetMaster> serverSets)
    {
        if (serverParts.ToArray() is { Length: > 0 } newParts) parts = newParts;
        if (serverSets.ToArray() is { Length: > 0 } newSets) sets = newSets;
    }

    /// <summary>Back to the tables that came with the game.</summary>
    public static void Reset() => (parts, sets) = (null, null);

    public static AvatarMaster? GetAvatarMaster(AvatarCategory category, int categoryID) =>
        AvatarMasterList.FirstOrDefault(row => row.Category == category && row.categoryID == categoryID);

    /// <summary>The first of these parts that exists and isn't owned yet.</summary>
    public static AvatarMaster? GetShishiodoshiAvatarCheck(IEnumerable<int> ids) =>
        ids.Select(AvatarShopSetMaster.GetAvatarMasterFromId).FirstOrDefault(static row => row is not null && SaveData.OnlineIconBuyLoad(row.category, row.categoryID) == 0);

    /// <summary>The player's own avatar, of the body type in use.</summary>
    public static AvatarData AvatarLoad() => AvatarLoad(SaveData.OnlineIcon, SaveData.OnlineIconSexType);

    /// <summary>Reads an avatar text; the body type only chooses what stands in for an empty or unreadable one.</summary>
    public static AvatarData AvatarLoad(string? text, int sexType)
    {
        var standIn = AvatarDataDefaultList[Math.Clamp(sexType, AvatarSex.Male, AvatarSex.WholeBody) - 1];
        if (string.IsNullOrEmpty(text)) return standIn;
        string[] pieces = text.Split(splitCharAvatar);
        int Number(int at) => at < pieces.Length ? int.Parse(pieces[at], CultureInfo.InvariantCulture) : throw new FormatException("It has too few numbers");
        // Texts from before there were whole bodies and effects end early.
        int Later(int at, int otherwise) => at < pieces.Length && pieces[at].Length > 0 ? Number(at) : otherwise;
        try
        {
            return new AvatarData(Number(0), Number(1), Number(2), Number(3), Number(4), Number(5), Number(6), Number(7), Number(8), Later(9, -1), Later(10, 0));
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            Log.Error($"An avatar can't be read: {exception.Message}");
            return standIn;
        }
    }

    /// <summary>Stores the avatar for the body type in use, at once.</summary>
    public static void AvatarDataSave(AvatarData avatar)
    {
        SaveData.OnlineIcon = avatar.ToText();
        SaveData.Store.Flush();
    }

    /// <summary>Everybody else takes an empty text for the default man: whoever isn't one gets a text that says so.</summary>
    public static void StoreDefault()
    {
        if (SaveData.OnlineIconSexType != AvatarSex.Male && SaveData.OnlineIcon == "") AvatarDataSave(AvatarLoad());
    }

    /// <summary>The player's avatar of any body type.</summary>
    public static AvatarData AvatarOf(int sexType) =>
        AvatarLoad(sexType switch { AvatarSex.Male => SaveData.OnlineIconMale, AvatarSex.Female => SaveData.OnlineIconFemale, _ => SaveData.OnlineIconWholeBody }, sexType);

    /// <summary>Tells the server what the player wears. It isn't tried again.</summary>
    public static void SendAvatarData(Action<MessagePackObjectBase>? success = null, Action? failure = null)
    {
        var worn = AvatarLoad();
        WebRequestExtensions.SendWebRequest(Url.Avatar("UpdateAvatar"),
        [
            Field.GenerateId, ("hair", worn.hair), ("body", worn.body), ("accessory1", worn.accessory1), ("accessory2", worn.accessory2), ("cushion", worn.cushion),
            ("decoration", worn.decoration), ("food", worn.food), ("special", worn.wholeBody), ("effect", worn.effect), ("type", SaveData.OnlineIconSexType),
            Field.Debug, Field.AppVer,
        ], success, failure);
    }

    private static IEnumerable<T> Rows<T>(string table, Func<Func<int, string>, Func<int, int>, T> make) =>
        from line in File.ReadLines(Assets.PathOf($"avatars/{table}.tsv"))
        where line.Length > 0 && line[0] != '#'
        let cells = line.Split('\t')
        select make(at => cells[at].Replace("\\n", "\n", StringComparison.Ordinal), at => int.Parse(cells[at], CultureInfo.InvariantCulture));

    /// <summary>Six parts that are sold together for less. They are looked up when the set is made; a slot without a row holds null.</summary>
    public sealed class AvatarShopSetMaster(
        int id, int item1, int item2, int item3, int item4, int item5, int item6, string setName, string setNameEN, string setNameCN, int sex, int offParcent)
    {
        public int id { get; } = id;
        public IReadOnlyList<AvatarMaster?> avatarMasterList { get; } = [.. new[] { item1, item2, item3, item4, item5, item6 }.Select(GetAvatarMasterFromId)];
        public string setName { get; } = setName;
        public string setNameEN { get; } = setNameEN;
        public string setNameCN { get; } = setNameCN;
        public int sex { get; } = sex;

        /// <summary>The discount in percent.</summary>
        public int offParcent { get; } = offParcent;

        public static AvatarMaster? GetAvatarMasterFromId(int id) => AvatarMasterList.FirstOrDefault(row => row.id == id);

        public string GetName() => Language.Pick(setName, EnglishName.Readable(setNameEN), setNameCN);
    }
}
