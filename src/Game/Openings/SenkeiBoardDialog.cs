/*
 * Shows one formation in a dialog: its diagram, name, number, trigger move and move limit. Open
 * looks the formation up by its id, fills the sheet through Show, opens the dialog and notes the
 * viewing in the game history. In debug mode a bar under the sheet lets Step walk through
 * SenkeiData.All, starting from the formation that the diagram holds.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Openings;

/// <summary>Shows what an opening or a castle looks like: <c>root.Add(new SenkeiBoardDialog()).Open(id)</c>.</summary>
public sealed class SenkeiBoardDialog : UiDialog
{
    /// <summary>
    /// The number of a piece is the index into these three tables, so they must keep the same order
    /// and length. The blanks at 0 and 13 hold places: without the one at 13, the promoted bishop
    /// and rook would no longer be found at 14 and 15.
    /// </summary>
    private static readonly string[] PiecesJapanese = ["", "歩", "香", "桂", "銀", "金", "角", "飛", "玉", "と", "成香", "成桂", "成銀", "", "馬", "龍"];
    private static readonly string[] PiecesEnglish = ["", "P", "L", "N", "S", "G", "B", "R", "K", "+P", "+L", "+N", "+S", "", "+B", "+R"];
    private static readonly string[] PiecesChinese = ["", "歩", "香", "桂", "银", "金", "角", "飞", "玉", "成步", "成香", "成桂", "成银", "", "马", "龙"];

    /// <summary>
    /// Ids that this dialog has already put in the history, so that opening one again adds nothing.
    /// </summary>
    private readonly HashSet<int> _reported = [];
    private readonly UiText _name, _id, _trigger, _limit;
    private readonly FormationDiagram _diagram;
    private readonly Node _debug, _steps;

    public SenkeiBoardDialog() : base(40, 130, 640, 1020, scrim: ResultScrim)
    {
        _name = Sheet.Add(new UiText(320, 58, "", 36, Tone.Text, TextAlign.Centre, Font.SerifBold, 576) { Fit = TextFit.OneLine });
        _id = Sheet.Add(new UiText(320, 100, "", 20, Tone.Soft, TextAlign.Centre));
        _diagram = Sheet.Add(new FormationDiagram(32, 128));
        _trigger = Sheet.Add(new Fact(32, "opening.trigger")).Value;
        _limit = Sheet.Add(new Fact(328, "opening.limit")).Value;
        Sheet.Add(new UiButton(32, 896, 576, 92, Localization.Label("common.close"), ButtonKind.Primary, size: 30) { Clicked = Close });

        // The bar hangs on the frame, not the sheet: the sheet ends at 130 + 1020 = 1150 and the
        // bar begins at 1166.
        _debug = Frame.Add(new Node(40, 1166, 640, 76));
        _debug.Add(new UiButton(272, 0, 96, 76, Icon.Settings) { Name = "opening.steps", Clicked = ChangeShowDebugButton });
        // The two step buttons have a node of their own, so hiding them leaves the settings button
        // that brings them back.
        _steps = _debug.Add(new Node(0, 0, 640, 76));
        _steps.Add(new UiButton(0, 0, 256, 76, Icon.Back) { Name = "opening.previous", Clicked = () => Step(-1) });
        _steps.Add(new UiButton(384, 0, 256, 76, Icon.Right) { Name = "opening.next", Clicked = () => Step(1) });
    }

    /// <summary>Developers see buttons that walk through the table.</summary>
    public static bool IsShowDebugButton { get; private set; } = true;

    public void Open(int senkeiID)
    {
        // An unknown id is logged and the dialog stays as it was.
        if (SenkeiData.Find(senkeiID) is not { } formation)
        {
            Log.Error($"該当する戦型が見つかりません：{senkeiID}");
            return;
        }
        Show(formation);
        (_debug.Active, _steps.Active) = (Developer.DebugMode, IsShowDebugButton);
        Open();
        // Add is true only for an id that is new to the set. Step goes through Show alone, so
        // walking through the table notes nothing.
        if (_reported.Add(senkeiID)) GameHistory.InsertCheckSenkeiHistory(senkeiID);
    }

    private static string MoveText(FormationSquare move)
    {
        // Ranks run from 1 to 9 while the string counts from 0: a pawn on file 7, rank 6 gives
        // 7六歩. The English form puts the piece first, as in P-7, and looks the rank up in
        // danStringSfen without taking 1 off.
        string square = $"{move.File}{"一二三四五六七八九"[move.Rank - 1]}";
        int piece = (int)move.Piece;
        return Language.Pick(square + PiecesJapanese[piece], $"{PiecesEnglish[piece]}-{move.File}{SfenUtil.danStringSfen[move.Rank]}", square + PiecesChinese[piece]);
    }

    private void Show(Formation formation)
    {
        _diagram.Formation = formation;
        _name.Text = Language.Pick(formation.Names);
        _id.Text = Localization.GetText("opening.id", formation.Id);
        _trigger.Text = formation.Trigger is { } move ? MoveText(move) : Localization.GetText("opening.trigger.none");
        _limit.Text = Localization.GetText("opening.limit.moves", formation.Limit);
    }

    /// <summary>
    /// The flag is static, so the choice also holds for dialogs opened later in the same run.
    /// </summary>
    private void ChangeShowDebugButton() => _steps.Active = IsShowDebugButton = !IsShowDebugButton;

    private void Step(int rows)
    {
        // Past either end ElementAtOrDefault gives null, even for index -1, so the dialog stays on
        // the first or last formation.
        if (SenkeiData.All.ElementAtOrDefault(SenkeiData.All.IndexOf(_diagram.Formation!) + rows) is { } next) Show(next);
    }

    private sealed class Fact : Node
    {
        /// <summary>
        /// Two of these stand side by side at 32 and 328, each 280 wide, with 16 between them. The
        /// caption is fixed here; the dialog writes the value later.
        /// </summary>
        public Fact(float x, string key) : base(x, 776, 280, 96)
        {
            Add(new UiText(140, 26, Localization.Label(key), 20, Tone.Soft, TextAlign.Centre, max: 256));
            Value = Add(new UiText(140, 63, "", 31, Tone.Text, TextAlign.Centre, Font.SerifBold, 256));
        }

        public UiText Value { get; }

        protected override void Draw(SKCanvas canvas) => canvas.FillRound(Box, 12, Palette.Sunk);
    }
}
