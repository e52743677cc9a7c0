using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tsume;

/// <summary>How large the three sets are, how hard their stages, and the problem of the tutorial.</summary>
public static class StageManager
{
    private const string TutorialGame =
        "7776FU5142OU6766FU7162GI8877KA4232OU7968GI7374FU6867GI7475FU7675FU6152KI6958KI5354FU4746FU3334FU5847KI6253GI2858HI2233KA5948OU3222OU3938GI"
        + "4344FU2726FU3132GI3827GI8173KE4938KI7385KE7795KA8384FU4839OU9394FU9568KA5243KI8786FU8597NK9997KY8485FU8685FU8285HI0086FU8575HI0076FU7574HI"
        + "8977KE0087FU7765KE5364GI5756FU8788TO5655FU5455FU0053KE6453GI6553NK4353KI5855HI5354KI5575HI7475HI7675FU0089HI0049GI8969RY6857KA6967RY5748KA"
        + "6797RY0071HI9799RY7191RY0076FU7574FU9495FU7473TO0055KE4757KI7677TO7362TO7776TO6251TO3351KA0052FU5133KA0056KY7686TO9182RY8676TO5655KY5455KI"
        + "0053KE0056FU5341NK5657TO4857KA0056FU5748KA3241GI8271RY5657TO7141RY0056FU0031GI2212OU4132RY0022KY3122NG3322KA0031KI9949RY3949OU5748TO3848KI"
        + "5546KI3221RY";

    private static readonly Lazy<int[]> stageCategoryEasy = Categories("Easy"), stageCategoryNormal = Categories("Normal"), stageCategoryHard = Categories("Hard");

    /// <summary>The last stage of a set; 0 for one without problems.</summary>
    public static int StageMax(Difficulty set) => TsumeLimits.LastStage((int)set);

    /// <summary>A category from 0 to 10 for each of the first stages of a set, stage 1 first.</summary>
    public static IReadOnlyList<int> GetCategoryDirect(Difficulty set) => set switch
    {
        Difficulty.Hard => stageCategoryHard.Value,
        Difficulty.Normal => stageCategoryNormal.Value,
        _ => stageCategoryEasy.Value,
    };

    public static TumeshogiData GetTutorialTumeshogiData() => new(130015, 104, 3, TutorialGame, isSfen: false);

    // A table that can't be read now is tried again the next time.
    private static Lazy<int[]> Categories(string set) => new(
        () => StringHandler.ConvertStringArrayIntoIntArray(Assets.ReadText($"tsume/stageCategory{set}.txt").Split(',')), LazyThreadSafetyMode.PublicationOnly);
}
