namespace Shogi.Game.Ui;

/// <summary>From where help was opened. The numbers are reported.</summary>
public enum HelpOrigin
{
    Title = 1,
    SetUp = 2,
    FirstSteps = 4,
}
