namespace Shogi.Rules;

/// <summary>What stands on a square: a kind, its promotion and its owner in one number.</summary>
public enum KOMAINF
{
    EMPTY = 0,
    FU = 1,
    KY = 2,
    KE = 3,
    GI = 4,
    KI = 5,
    KA = 6,
    HI = 7,
    OU = 8,

    /// <summary>Added to a base kind for its promoted form. A king cannot promote, so it shares the value.</summary>
    PROMOTED = 8,

    TO = 9,
    NY = 10,
    NK = 11,
    NG = 12,

    /// <summary>Unused: gold does not promote.</summary>
    NO = 13,
    UM = 14,
    RY = 15,

    /// <summary>Added for the pieces of side 1.</summary>
    ENEMY = 16,

    EFU = 17,
    EKY = 18,
    EKE = 19,
    EGI = 20,
    EKI = 21,
    EKA = 22,
    EHI = 23,
    EOU = 24,
    ETO = 25,
    ENY = 26,
    ENK = 27,
    ENG = 28,
    ENO = 29,
    EUM = 30,
    ERY = 31,

    /// <summary>The wall around the board.</summary>
    OUT_BD = 64,
}
