using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Sprites;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>The frame of a player's card at any size, with its paper. Until its picture has come the plain one stands in.</summary>
public sealed class CardFrame(float x, float y, float width, float height) : Node(x, y, width, height)
{
    /// <summary>From the edge to the paper.</summary>
    public const float Band = 18;

    private const string defaultSpriteName = "playhistorycard_1";

    /// <summary>Around a face the frame is drawn as if it were this wide.</summary>
    private const float SmallWidth = 180;

    public int FrameId { get; private set => Change(ref field, value); } = -1;

    protected override string Shows => SpriteOf(FrameId);

    /// <summary>Whether the pictures of all frames are there; those that aren't are sent for.</summary>
    public static bool CheckAddressableAvailable() => BattleCardMaster.CardMasterDataList.Count(static frame => !IsThere(frame)) == 0;

    /// <summary>Head and shoulders in a frame that is made small for them.</summary>
    public static void DrawAround(SKCanvas canvas, int id, Figure? figure, SKRect area)
    {
        float scale = area.Width / SmallWidth;
        canvas.Save();
        canvas.Translate(area.Location);
        canvas.Scale(scale);
        FigurePictures.DrawSized(canvas, SpriteOf(id), SKRect.Create(SmallWidth, area.Height / scale));
        canvas.Restore();
        FigurePictures.DrawPlate(canvas, figure, SKRect.Inflate(area, -Band * scale, -Band * scale), Palette.Paper.Fade(0), 8 * scale);
    }

    /// <summary>An id that no frame has gives the plain one.</summary>
    public void SetFrame(int id) => FrameId = id;

    public void SetDefault() => FrameId = -1;

    protected override void Draw(SKCanvas canvas) => FigurePictures.DrawSized(canvas, SpriteOf(FrameId), Box);

    private static string SpriteOf(int id) => BattleCardMaster.Find(id) is { } frame && IsThere(frame) ? frame.SpriteName : defaultSpriteName;

    private static bool IsThere(BattleCardData frame)
    {
        if (SpriteStore.Find(frame.SpriteName) is not null) return true;
        AddressableManager.Want(frame.SpriteName);
        return false;
    }
}
