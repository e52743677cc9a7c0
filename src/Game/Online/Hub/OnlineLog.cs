namespace Shogi.Game.Online;

public static class OnlineLog
{
    /// <summary>What the log calls a network. A desktop tells only the first from the third.</summary>
    public static string NetworkReachabilityJp(int reachability) => reachability switch
    {
        0 => "未接続",
        1 => "モバイル通信",
        2 => "Wifi",
        _ => "不明",
    };
}
