namespace Shogi.Stage;

/// <summary>From where a picture is uncovered as its filled share grows.</summary>
public enum FillKind { All, FromLeft, FromRight, FromTop, FromBottom, Clockwise, Anticlockwise }
