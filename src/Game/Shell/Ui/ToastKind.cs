/*
 * Tells apart a toast for success, for a notice and for failure.
 */
namespace Shogi.Game.Shell.Ui;

public enum ToastKind { Success, Notice, Failure }
