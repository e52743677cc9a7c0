using System.Collections;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>Reminds of events that end soon and that the player hasn't taken part in, each at most once in its period.</summary>
public sealed class EventEndingSoonDialog
{
    private readonly Queue<(EventType Kind, DateTime End, string Parts)> showEventList = [];

    public enum EventType
    {
        Box = 1,
        Shishiodoshi,
        StackShogi,
        GachaAvatar,
    }

    /// <summary>The player wants to go to an event.</summary>
    public event Action<EventType>? PlayAsked;

    public List<MstEventNoticeDto>? MstEventNoticeDtoList { get; set; }

    public bool IsDue => showEventList.Count > 0;

    /// <summary>Offers an event, with times of the server; it is queued only if the server's rows allow it.</summary>
    /// <param name="points">The player's points in the fountain.</param>
    public void Initialize(EventType kind, int eventId, DateTime start, DateTime end, int points = 0)
    {
        MstEventNoticeDto? RowFor(int id) => MstEventNoticeDtoList?.Find(row => row.event_type == (int)kind && row.event_id == id);
        double left = (end - ServerZone.Now).TotalSeconds;
        if ((RowFor(eventId) ?? RowFor(-1)) is not { } notice || left <= 0 || left > notice.rest_seccond) return;
        bool played = kind switch
        {
            EventType.Box => DrawerBox.Marks(SaveData.NewEventGetLoad(eventId)).Any(static mark => mark != 0),
            EventType.Shishiodoshi => points > 0,
            EventType.StackShogi => SaveData.PlayCountStackShogi > 0,
            _ => DateTimeConverter.StringToDateTime(SaveData.GachaHistory.Split('_').ElementAtOrDefault(2)) is var drawn && start <= drawn && drawn <= end,
        };
        var shown = LastShown(kind);
        if (!played && (shown < ServerZone.ToDevice(start) || shown > ServerZone.ToDevice(end))) showEventList.Enqueue((kind, end, notice.event_value ?? ""));
    }

    /// <summary>Shows all that are due, one after the other, then runs <paramref name="closeAction"/>; not if the title has been left.</summary>
    public void Open(Action closeAction) => ShowAll().Then(closeAction);

    private IEnumerator ShowAll()
    {
        while (showEventList.TryDequeue(out var due))
        {
            NoteShown(due.Kind);
            var sheet = new ReminderSheet(due.Kind, due.End, due.Parts, () => PlayAsked?.Invoke(due.Kind));
            sheet.OpenOnce();
            // Until it has quite gone: its button may be leading off the title, and the next would be spent unseen.
            yield return Wait.While(() => sheet.Alive);
        }
    }

    private static DateTime LastShown(EventType kind) => kind switch
    {
        EventType.Box => SaveData.NotPlayedBoxDateTime,
        EventType.Shishiodoshi => SaveData.NotPlayedShishiodoshiDateTime,
        EventType.StackShogi => SaveData.NotPlayedStackShogiDateTime,
        _ => SaveData.NotPlayedGachaAvatarDateTime,
    };

    private static void NoteShown(EventType kind)
    {
        var now = DateTimeConverter.DateTimeNow();
        switch (kind)
        {
            case EventType.Box: SaveData.NotPlayedBoxDateTime = now; break;
            case EventType.Shishiodoshi: SaveData.NotPlayedShishiodoshiDateTime = now; break;
            case EventType.StackShogi: SaveData.NotPlayedStackShogiDateTime = now; break;
            default: SaveData.NotPlayedGachaAvatarDateTime = now; break;
        }
    }
}
