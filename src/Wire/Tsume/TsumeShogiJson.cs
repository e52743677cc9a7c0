namespace Shogi.Wire;

[MessagePackObject]
public sealed class TsumeShogiJson : MessagePackObjectBase
{
    /// <summary>None until somebody has solved a stage.</summary>
    [Key(1)] public TsumeStageUserDataDto? tsumeStageUserDataDto { get; set; }

    /// <summary>None until the player has sent any.</summary>
    [Key(2)] public TsumeFavoritesDto? tsumeFavoritesDto { get; set; }
}
