/*
 * Selects the ground of a UiHeroCard, which treats all but Paper as dark.
 */
namespace Shogi.Game.Ui;

public enum HeroColour { Paper, Ai, Urushi }
