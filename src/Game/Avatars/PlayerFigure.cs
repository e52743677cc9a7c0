using Shogi.Game.Art.Figures;
using Shogi.Game.Store;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>How the player looks, as it is saved. Cheap enough to be asked in every frame.</summary>
public static class PlayerFigure
{
    private static ((string Text, int SexType, object Catalogue) From, Figure Figure)? known;

    public static Figure Now()
    {
        var from = (SaveData.OnlineIcon, SaveData.OnlineIconSexType, (object)AvatarManager.AvatarMasterList);
        if (known is null || known.Value.From != from) known = (from, AvatarManager.AvatarLoad().ToFigure());
        return known.Value.Figure;
    }

    public static void DrawPlate(SKCanvas canvas, SKRect area, float radius = 12) =>
        FigurePictures.DrawPlate(canvas, Now(), area, FigurePictures.BlueGround, radius);

    /// <summary>The face in the card frame that the player has chosen.</summary>
    public static void DrawFramed(SKCanvas canvas, SKRect area) => CardFrame.DrawAround(canvas, SaveData.SetteingBattleCardID, Now(), area);
}
