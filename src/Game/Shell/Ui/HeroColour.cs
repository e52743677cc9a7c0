/*
 * Names the colourings of a hero card; the title menu uses all three.
 */
namespace Shogi.Game.Shell.Ui;

public enum HeroColour { Paper, Ai, Urushi }
