using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Account;

/// <summary>What comes before an online game while <see cref="SocialManager.IsActive"/>: signs in, links this profile, and brings the standing back.</summary>
public static class SocialLink
{
    /// <summary>Runs behind the loading sign. Every error has had its dialog when this ends with null.</summary>
    public static async Task<Linked?> SocialSignIn()
    {
        LoadingOverlay.Instance.Active = true;
        try
        {
            var signIn = new TaskCompletionSource<(ErrorCode Code, string? Words)?>();
            SocialManager.SignIn(() => signIn.SetResult(null), () => signIn.SetResult((ErrorCode.E8, null)), words => signIn.SetResult((ErrorCode.E15, words)));
            return await signIn.Task is var (code, words) ? Fail(code, words) : SocialManager.IsSignIn ? await Link() : Fail(ErrorCode.E16);
        }
        finally
        {
            LoadingOverlay.Instance.Active = false;
        }
    }

    private static async Task<Linked?> Link()
    {
        if ((await SocialManager.GetUserSocial())?.userSocial is not { } record) return Fail(ErrorCode.E7);
        if (string.IsNullOrEmpty(record.GetId(SocialManager.SocialType))) return await Insert();
        if (record.delete_request != 0 || record.ng == 1) return new(record);
        if (record.generate_id != SaveData.GenerateId) return await Move();

        // A game whose rating never reached the server must not be undone by the older one there.
        if (IsShorter(record) || (SaveData.SocialRateUnsent && record.count_all == SaveData.SocialOnlineCountAll)) return await Tell(record);
        Adopt(record, record.count_all <= 0 ? SaveData.OnlineCountAll : record.count_all);
        return new(record);
    }

    /// <summary>This profile, perhaps with a save that has come since, knows of more games than the record.</summary>
    private static bool IsShorter(UserSocialDto record) => record.count_all < SaveData.SocialOnlineCountAll;

    private static async Task<Linked?> Tell(UserSocialDto record) => await SocialManager.UpdateRate(SaveData.OnlineRate) ? new(record) : Fail(ErrorCode.E7);

    private static async Task<Linked?> Insert()
    {
        if ((await SocialManager.InsertUserSocial(SaveData.OnlineRate))?.userSocial is not { } record) return Fail(ErrorCode.E2);
        // A new record holds the rating alone; without its games any other profile's history would seem longer.
        return string.IsNullOrEmpty(record.GetId(SocialManager.SocialType)) ? Fail(ErrorCode.E1) : await Tell(record);
    }

    private static async Task<Linked?> Move()
    {
        if ((await SocialManager.UpdateGenerateId())?.userSocial is not { } record) return Fail(ErrorCode.E6);
        if (record.GetId(SocialManager.SocialType) != SocialManager.UserId) return Fail(ErrorCode.E4);
        if (record.generate_id != SaveData.GenerateId) return Fail(ErrorCode.E5);
        if (IsShorter(record)) return await Tell(record);
        int rank = SaveData.OnlineRank;
        Adopt(record, record.count_all);
        return new(record, GradeChanged: rank != SaveData.OnlineRank);
    }

    private static void Adopt(UserSocialDto record, int games)
    {
        SaveData.SocialOnlineCountAll = games;
        SaveData.OnlineRate = record.rate;
        SaveData.OnlineRank = MyPageData.RateToRankIndex(SaveData.OnlineRate);
        SaveData.Store.Flush();
    }

    private static Linked? Fail(ErrorCode code, string? words = null)
    {
        ErrorCodeManager.OpenDialog(code, SaveData.GenerateId, int1: words is null ? null : 0, string1: words);
        return null;
    }

    /// <param name="Record">When it tells of a block or a deletion, nothing has been linked and no game may begin.</param>
    /// <param name="GradeChanged">The standing that came back is of another rank, which the player should see before playing.</param>
    public sealed record Linked(UserSocialDto Record, bool GradeChanged = false);
}
