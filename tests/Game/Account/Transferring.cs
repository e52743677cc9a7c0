using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Account;

/// <summary>What a player does in the forms of the transfer.</summary>
public static class Transferring
{
    public const string Name = "aoi1542", Password = "s3cr3t!";

    public static void OpenInSettings(this Headless game, string row)
    {
        if (game.App.Scenes.Active != Scene.Setting) game.App.Scenes.Load(Scene.Setting);
        game.Tap(row);
        game.Wait(.3);
    }

    /// <summary>Types into both fields of a form that has just opened, and waits for their checks.</summary>
    public static void Fill(this Headless game, string first, string second)
    {
        game.Type(first);
        game.Press(Key.Enter);
        game.Type(second);
        game.Wait(1);
        game.Settle();
    }

    public static void Send(this Headless game)
    {
        game.Tap("transfer.send");
        game.Settle();
        game.Wait(.6);
    }

    public static void Register(this Headless game)
    {
        game.OpenInSettings("transfer.open");
        game.Fill(Name, Password);
        game.Send();
    }

    public static void Receive(this Headless game, string name = Name, string password = Password)
    {
        game.OpenInSettings("transfer.receive");
        game.Fill(name, password);
        game.Send();
        if (!game.Shows("transfer.date")) return;
        game.Tap("transfer.receive.ok");
        game.Settle();
        game.Wait(.6);
    }

    /// <summary>Closes a notice that must be there, and lets the transfer's lock run out.</summary>
    public static void Dismiss(this Headless game, string notice)
    {
        Assert.True(game.Shows(notice), $"{notice} is not among {string.Join(" | ", game.Texts())}");
        game.Tap("common.close");
        game.Wait(5);
    }
}
