using Shogi.Game.Art.Figures;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>From the catalogue to the paper doll: which sprites show an avatar, or a part by itself.</summary>
public static class AvatarPictures
{
    /// <summary>The catalogue counts the offset of a face upwards, and in smaller units than the figure's canvas has.</summary>
    private const float FaceUnit = .4f;

    /// <summary>An avatar with a part that the catalogue doesn't know is shown as the first default avatar.</summary>
    public static Figure ToFigure(this AvatarData avatar)
    {
        if (Dress(avatar) is { } figure) return figure;
        Log.Info("アバターの表示エラー");
        return Dress(AvatarManager.AvatarDataDefaultList[0]) ?? new Figure();
    }

    /// <summary>One part by itself, filling the area: hair and faces on a head, accessories on a plain one.</summary>
    public static void DrawPart(SKCanvas canvas, AvatarMaster part, SKRect area)
    {
        if (part.IsRemove)
        {
            FigurePictures.DrawFitted(canvas, new Figure { WholeBody = "nothing_worn" }, area, 100);
            return;
        }
        var (mannequin, leastShown) = part.Category switch
        {
            AvatarCategory.Hair => (new Figure { Head = "mannequin_head", Face = part.sex == AvatarSex.Male ? "mannequin_male" : "mannequin_female" }, 150),
            AvatarCategory.Face => (new Figure { Head = "mannequin_head" }, 120),
            AvatarCategory.Accessory1 or AvatarCategory.Accessory2 => (new Figure { Head = "mannequin_plain" }, 124),
            AvatarCategory.Head or AvatarCategory.Body => (new Figure(), 130),
            AvatarCategory.Effect => (new Figure { WholeBody = "empty_seat" }, 0),
            _ => (new Figure(), 80),
        };
        FigurePictures.DrawFitted(canvas, mannequin.With(part), area, leastShown);
    }

    /// <summary>The effect that a part is or brings with it.</summary>
    public static AvatarMaster? EffectOf(AvatarMaster part) => part.Category switch
    {
        AvatarCategory.Effect => part,
        AvatarCategory.WholeBody when part.sub_value >= 1 => AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(part.sub_value),
        _ => null,
    };

    internal static Figure With(this Figure figure, AvatarMaster? part) => part is null or { IsRemove: true } ? figure : part.Category switch
    {
        AvatarCategory.Hair => figure with { Hair = part.spriteName1, BackHair = part.subHair == 1 ? part.spriteName2 : "" },
        AvatarCategory.Face => figure with { Face = part.spriteName1 },
        AvatarCategory.Head => figure with { Head = part.spriteName1 },
        AvatarCategory.Body => figure with { Body = part.spriteName1 },
        AvatarCategory.Accessory1 => figure with { Accessory1 = part.spriteName1 },
        AvatarCategory.Accessory2 => figure with { Accessory2 = part.spriteName1 },
        AvatarCategory.Decoration => figure with { Decoration = part.spriteName1 },
        AvatarCategory.Food => figure with { Food = part.spriteName1 },
        AvatarCategory.Cushion => figure with { Cushion = part.spriteName1 },
        AvatarCategory.WholeBody => figure with { WholeBody = part.spriteName1, FaceShift = (part.face_pos_x * FaceUnit, -part.face_pos_y * FaceUnit) },
        AvatarCategory.Effect => figure with { FrontEffect = part.spriteName1, BackEffect = part.spriteName2 },
        _ => figure,
    };

    /// <summary>Null when a part that has to be seen has no row.</summary>
    private static Figure? Dress(AvatarData avatar)
    {
        AvatarMaster? Worn(AvatarCategory category) => AvatarManager.GetAvatarMaster(category, avatar.GetAvatarCategoryID(category));

        var whole = Worn(AvatarCategory.WholeBody);
        List<AvatarCategory> needed = [AvatarCategory.Decoration, AvatarCategory.Food, AvatarCategory.Cushion];
        if (whole is null)
        {
            needed.AddRange([AvatarCategory.Hair, AvatarCategory.Face, AvatarCategory.Head, AvatarCategory.Body]);
            if (avatar.accessory1 != 0) needed.Add(AvatarCategory.Accessory1);
            if (avatar.accessory2 != 0) needed.Add(AvatarCategory.Accessory2);
        }
        var parts = needed.ConvertAll(Worn);
        if (parts.Contains(null)) return null;
        return parts.Aggregate(new Figure(), With).With(whole).With(whole is { sub_value: >= 1 } ? EffectOf(whole) : Worn(AvatarCategory.Effect));
    }
}
