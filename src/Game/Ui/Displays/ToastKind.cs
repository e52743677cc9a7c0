/*
 * Tells three kinds of toast apart; an unset value is Success.
 */
namespace Shogi.Game.Ui;

public enum ToastKind { Success, Notice, Failure }
