/*
 * Offers three number fields and a button that starts a TrialMode from a recorded game. Load
 * checks the numbers, asks the server for the record, then checks the reply before it starts the
 * problem. Each refusal shows a toast and leaves the fields as they are.
 */
using System.Globalization;
using Shogi.Game.Records;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>For developers: sets a position of a game in the server's play history up as a mating problem. No player sees its texts.</summary>
internal sealed class TumeshogiSetUpManager : Node
{
    private readonly UiTextField _id, _startTurn, _moves;

    public TumeshogiSetUpManager() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        Add(new UiHeader("Problem from a game") { Back = TitleReturner.Title });
        Attach<TitleReturner>();
        var column = Add(new UiColumn(32, 140, 656));
        (_id, _startTurn, _moves) = (Field("Id in the play history"), Field("Moves played before"), Field("Moves to mate"));
        column.Buttons(new UiButton("Play", ButtonKind.Primary) { Clicked = Load });

        UiTextField Field(string name)
        {
            column.Line(name, align: TextAlign.Left);
            return column.Put(new UiTextField(0, 0, 0, 76, TextSource.Empty, 9) { Name = "field." + name }, 6);
        }
    }

    /// <summary>
    /// Takes plain digits only: "12" gives 12, while empty text, a sign, a space or an overflow
    /// gives -1, which Load refuses.
    /// </summary>
    private static int Number(UiTextField field) => int.TryParse(field.Text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : -1;

    private static void Refuse(string why) => UiToast.Show(why, ToastKind.Failure);

    private void Load()
    {
        var (id, startTurn, moves) = (Number(_id), Number(_startTurn), Number(_moves));
        // Zero is valid for the id and for the moves played before.
        if (id < 0 || startTurn < 0 || moves is not (1 or 3 or 5 or 7))
        {
            Refuse("Three numbers, the last 1, 3, 5 or 7");
            return;
        }
        OnlineRecord.GetHistoryKifuList(id, reply =>
        {
            // The answer comes later, when this node may be gone; starting then would pull the
            // user out of another scene.
            if (!Alive) return;
            // An empty list or a null record fails the pattern, and a null result of the parser
            // makes the comparison false, even with 0. A count of 40 passes for start 40, not for
            // 41.
            if (reply.historyKifuList is [{ kifu: { } kifu }, ..] && TaikyokuLogManager.StringToLegalKifu(kifu, 0)?.Count >= startTurn)
                TrialMode.Start(new TumeshogiData(id, startTurn, moves, kifu, isSfen: false));
            else Refuse("No even game of that id and length");
        }, static () => Refuse("The server has not answered"));
    }
}
