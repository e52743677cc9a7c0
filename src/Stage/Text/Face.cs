namespace Shogi.Stage;

/// <summary>The four faces everything is written in. Which family stands behind one depends on the language and the system.</summary>
public enum Face { Sans, SansBold, Serif, SerifBold }
