namespace Shogi.Stage;

/// <summary>The languages that have their own letter forms.</summary>
public enum TextLanguage { Japanese, English, Chinese }
