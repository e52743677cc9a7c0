using System.Collections;
using System.Globalization;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>
/// Keeps the player subscribed to the topic of their language, asks the server for its messages at the start and every hour, and hands them to
/// the desktop.
/// </summary>
public static class PushMessagingController
{
    private const double Hour = 3600;
    private const string TokenKey = "PushTokenSave", LastKey = "PushLastMessageSave";

    private static bool started;

    public static bool IsSubscribing { get; private set; }
    public static bool IsInitialized { get; private set; }

    private static string Token { get => SaveKeys.Text(TokenKey); set => SaveKeys.SetOrDelete(TokenKey, value); }

    private static long LastMessage
    {
        get => long.TryParse(SaveKeys.Text(LastKey), NumberStyles.None, CultureInfo.InvariantCulture, out long id) ? id : 0;
        set => SaveKeys.SetNow(LastKey, value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Every visit of the title calls it; only the first counts.</summary>
    public static void InitializePushMessaging()
    {
        if (started) return;
        started = true;
        App.Current.Persistent.Run(Listen());
    }

    /// <summary>Never fails: a topic that couldn't be changed is tried again the next time.</summary>
    public static async Task SubscribeLocalizationTopic(int language, Action? successAction = null)
    {
        if (IsSubscribing) return;
        IsSubscribing = true;
        try
        {
            foreach (var (index, topic) in PushTopics.ByLanguage.Index())
                if (index == language != SaveData.GetTopicSubscribed(topic)) await SetTopic(topic, index == language);
        }
        catch (IOException exception)
        {
            Log.Warning($"多言語対応用トピック購読処理失敗{exception.Message}");
            return;
        }
        finally
        {
            IsSubscribing = false;
        }
        successAction?.Invoke();
    }

    /// <summary>Subscribes or unsubscribes. The flag follows only when the server has agreed.</summary>
    /// <exception cref="IOException">It hasn't.</exception>
    public static async Task SetTopic(string topicName, bool subscribed)
    {
        if (await Ask<MessagePackObjectBase>(subscribed ? "Subscribe" : "Unsubscribe", ("topic", topicName)) is null) throw new IOException(topicName);
        SaveData.SetTopicSubscribed(topicName, subscribed);
        Log.Info((subscribed ? "トピックの購読：" : "トピックの購読を解除：") + topicName);
    }

    /// <summary>The flags of the topics stay as they are.</summary>
    public static async Task StopReceiveNotification()
    {
        if (Token != "" && await Ask<MessagePackObjectBase>("DeleteToken") is not null) Token = "";
    }

    private static IEnumerator Listen()
    {
        yield return Notifications.Service?.Permission;
        if (!Notifications.HasAuthorized)
        {
            IsInitialized = true;
            yield return StopReceiveNotification();
            yield break;
        }
        while (true)
        {
            yield return Fetch();
            IsInitialized = true;
            yield return Wait.RealSeconds(Hour);
        }
    }

    private static async Task Fetch()
    {
        if (await Ask<PushJson>("GetMessages", ("token", Token), ("after", LastMessage)) is not { token: { Length: > 0 } token } reply) return;
        if (token != Token) OnTokenReceived(token);
        foreach (var message in reply.messages?.OfType<PushDto>().TakeLast(5) ?? []) OnMessageReceived(message);
        await SubscribeLocalizationTopic((int)Ui.Language.NowLanguage);
    }

    /// <summary>A new token has no topics, whatever the flags say of the old one.</summary>
    private static void OnTokenReceived(string token)
    {
        Log.Info("Received Registration Token: ");
        (Token, LastMessage) = (token, 0);
        foreach (string topic in PushTopics.ByLanguage.Append(PushTopics.Test)) SaveData.SetTopicSubscribed(topic, false);
    }

    private static void OnMessageReceived(PushDto message)
    {
        Log.Info($"Received a new message from: {message.topic}");
        Log.Info($"Received a new message MessageId: {message.id}");
        Log.Info("Received a new message NotificationOpened: False");
        LastMessage = Math.Max(LastMessage, message.id);
        Notifications.Service?.Show(new(message.title ?? "", message.body ?? ""));
    }

    private static async Task<T?> Ask<T>(string action, params Field[] fields) where T : MessagePackObjectBase =>
        SaveData.GenerateId == "" ? null : (await new WebRequest(Url.Push(action), fields).Send<T>()).Reply;
}
