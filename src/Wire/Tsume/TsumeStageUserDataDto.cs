namespace Shogi.Wire;

/// <summary>For each set the per cent of players who have solved stage 100 k, at element k.</summary>
[MessagePackObject]
public sealed class TsumeStageUserDataDto : MessagePackObjectBase
{
    [Key(1)] public List<float>? stage_progress_1 { get; set; }

    [Key(2)] public List<float>? stage_progress_3 { get; set; }

    [Key(3)] public List<float>? stage_progress_5 { get; set; }
}
