namespace Shogi.Wire;

/// <summary>Which form a text to the operator was written in.</summary>
public enum FeedBackType { Comment = 1, Contact, Opinion }
