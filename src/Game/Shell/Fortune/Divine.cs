using System.Globalization;
using Shogi.Game.Economy;

namespace Shogi.Game.Shell;

/// <summary>One of the 35 fortunes.</summary>
/// <param name="Number">Its place among all of them, which picks its texts.</param>
public readonly record struct Divine(int Id, int Number, RecommendMode recommendMode)
{
    private const int Addnumber = 100, FirstKey = 1000, Count = 35;
    private const RecommendMode Online = RecommendMode.Online, Normal = RecommendMode.Normal, Tsume = RecommendMode.Tsume;

    private static readonly (int Weight, ItemType Item, int Amount, RecommendMode[] Modes)[] Grades =
    [
        (70, ItemType.Sakin, 1, [Online, Tsume, Normal, Normal, Tsume, Tsume, Tsume, Normal, Online, Online, Normal, Online, Tsume, Online, Normal]),
        (24, ItemType.Sakin, 2, [Normal, Tsume, Normal, Tsume, Online, Online, Tsume, Online, Online, Normal]),
        (5, ItemType.Diamond, 1, [Tsume, Tsume, Online, Normal, Online, Normal, Normal]),
        (1, ItemType.Diamond, 2, [Online, Tsume, Normal]),
    ];

    public static IEnumerable<Divine> All => Grades
        .SelectMany(static (grade, rank) => grade.Modes.Select((mode, index) => (Id: rank * Addnumber + index, Mode: mode)))
        .Select(static (entry, number) => new Divine(entry.Id, number, entry.Mode));

    public FortuneCategory Grade => (FortuneCategory)(Rank * Addnumber);

    /// <summary>0 for the lowest grade to 3 for the highest.</summary>
    public int Rank => Id / Addnumber;

    public (ItemType Item, int Amount) Gift => (Grades[Rank].Item, Grades[Rank].Amount);

    // The keys of its name and of its four pieces of advice.
    public string fortune => Key(0);
    public string battleText => Key(1);
    public string growthText => Key(2);
    public string spiritText => Key(3);
    public string strategyText => Key(4);

    /// <summary>The first of all for an id that a damaged save holds.</summary>
    public static Divine Of(int id) => All.FirstOrDefault(entry => entry.Id == id, All.First());

    public static Divine Draw(Random dice)
    {
        int roll = dice.Next(Grades.Sum(static grade => grade.Weight)), rank = 0;
        for (; roll >= Grades[rank].Weight; rank++) roll -= Grades[rank].Weight;
        return Of(rank * Addnumber + dice.Next(Grades[rank].Modes.Length));
    }

    private string Key(int line) => (FirstKey + line * Count + Number).ToString(CultureInfo.InvariantCulture);
}
