namespace Shogi.Game.Art.Figures;

/// <summary>Beards have the colour of the hair.</summary>
public enum Beard { None, Moustache, Goatee, Full, Long, Stubble, Whiskers }
