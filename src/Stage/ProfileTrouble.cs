namespace Shogi.Stage;

/// <summary>What has gone wrong with a profile that the player has to know of.</summary>
public enum ProfileTrouble
{
    /// <summary>Only a part of the file could be read; the file itself is kept.</summary>
    Damaged,

    /// <summary>The profile was read, but nothing will be written to it.</summary>
    ReadOnly,

    /// <summary>Writing fails, as on a full disk, and is tried again and again.</summary>
    NotSaving,
}
