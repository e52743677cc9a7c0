/*
 * Decides which point of a line the drawing position x marks.
 */
namespace Shogi.Stage;

public enum TextAlign { Left, Centre, Right }
