/*
 * Numbers the commands from Te at 0 by their order, so new ones belong at the end.
 */
namespace Shogi.Wire;

public enum CommandType { Te, Resign, Retry, Message, KomaSelect, Zevovu, LongThought }
