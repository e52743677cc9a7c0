using System.Runtime.CompilerServices;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>Tells the server afterwards what has happened. Nothing waits for a report, and one that is lost is not sent again.</summary>
public static partial class GameHistory
{
    /// <summary>A clip was watched for something other than an item.</summary>
    public static void InsertVideo(VideoType type, int play_level = 0, int play_count = 0) =>
        InsertVideo(VideoTitleArray[(int)type], (int)type, 0, 0, play_level, play_count, 0, "");

    private static Field Of(int value, [CallerArgumentExpression(nameof(value))] string name = "") => (name, value);

    private static Field Of(string value, [CallerArgumentExpression(nameof(value))] string name = "") => (name, value);

    private static void Send(string action, Field[] form, Action<MessagePackObjectBase>? success, Action? failure) =>
        WebRequestExtensions.SendWebRequest(Url.GameHistory(action), form.Select(Cut), success, failure);

    /// <summary>Notes that have piled up while the server was away would be refused for ever.</summary>
    internal static Field Cut(Field field) => field.Value.Length > Protocol.LongestReport ? field with { Value = field.Value[..Protocol.LongestReport] } : field;
}
