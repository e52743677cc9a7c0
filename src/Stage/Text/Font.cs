namespace Shogi.Stage;

/// <summary>The four fonts everything is written in. Which family stands behind one depends on the language and the system.</summary>
public enum Font { Sans, SansBold, Serif, SerifBold }
