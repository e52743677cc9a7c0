using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using SkiaSharp;

namespace Shogi.Game.Economy;

/// <summary>Something that can be won, as it is shown: an amount of a balance, or a part.</summary>
public sealed record Prize(ItemType Item, int Amount, AvatarMaster? Part = null)
{
    public Prize(AvatarMaster? part) : this(ItemType.Avatar, 1, part)
    {
    }

    public bool IsPart => Item is ItemType.Avatar or ItemType.FirstShishiodoshiAvatar;

    /// <summary>Empty for a part that the catalogue doesn't have.</summary>
    public string Name => IsPart ? Part?.GetNameInOneLine() ?? "" : Localization.GetText($"prize.{Item}");

    public char Sign { get; init; } = 'x';

    /// <summary>The amount as "x3"; a part has none.</summary>
    public string Times => IsPart ? "" : FormattableString.Invariant($"{Sign}{Amount}");

    /// <summary>Name and amount in one line.</summary>
    public string Caption => IsPart ? Name : FormattableString.Invariant($"{Name} x{Amount}");

    /// <param name="size">Of a balance's sign; a part is drawn larger.</param>
    public void Draw(SKCanvas canvas, float x, float y, float size)
    {
        if (!IsPart) canvas.Item(Item, x, y, size);
        else if (Part is not null) AvatarPictures.DrawPart(canvas, Part, SKRect.Create(x - size * .7f, y - size * .7f, size * 1.4f, size * 1.4f));
    }
}
