namespace Shogi.Wire;

/// <summary>All live content, fetched at every visit of the title.</summary>
[MessagePackObject]
public sealed class UserEventMasterJson : MessagePackObjectBase
{
    /// <summary>The drawers, a row for each language.</summary>
    [Key(1)] public List<UserEventMaster>? userEventMasterList { get; set; }

    [Key(2)] public string serverDateTime { get; set; } = "";

    /// <summary>Never read. A game takes a reply without it and without any event for an empty one.</summary>
    [Key(3), MessagePackFormatter(typeof(PresenceFormatter))] public bool presence { get; set; }

    [Key(4)] public ShishiodoshiEventDto? shishiodoshiEventData { get; set; }
    [Key(5)] public StackShogiEventDto? stackShogiEventDto { get; set; }
    [Key(6)] public GachaEventJson? gachaEventJson { get; set; }
    [Key(7)] public BeginnerMissionMasterMpo? beginnerMissionMasterMpo { get; set; }
    [Key(8)] public GachaEventNotifyData? gachaEventNotifyData { get; set; }
    [Key(9)] public List<MstEventNoticeDto>? mstEventNoticeDtoList { get; set; }
    [Key(10)] public List<DailyMissionDto>? dailyMissionDtoList { get; set; }
    [Key(12)] public List<NewsDto>? NewsDtoList { get; set; }
    [Key(13)] public CupEventJson? cupEventJson { get; set; }
    [Key(15)] public List<UserEventExchangeDto>? userEventExchangeDtoList { get; set; }
}
