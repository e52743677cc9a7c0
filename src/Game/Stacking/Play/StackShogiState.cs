/*
 * Names the stages of a game, with NotStarted as the default.
 */
namespace Shogi.Game.Stacking;

public enum StackShogiState { NotStarted, IsInitializing, IsGrabing, IsReleasing, HasGrounded, ZoomOut, GameOver }
