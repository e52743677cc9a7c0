/*
 * Draws one of the buttons that choose the body type. The type is fixed at construction and picks
 * label, icon and colour; whether it is the one in use comes from outside through Chosen, which
 * DressingScreen sets on each change of its manager.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>Male, female or whole body; the one in use is filled with its colour.</summary>
internal sealed class BodyTypeButton(float x, float y, int bodyType) : UiButton(x, y, 112, 88, Localization.Label($"dressing.type{bodyType}"))
{
    public int BodyType => bodyType;
    public bool Chosen { get; set => Change(ref field, value); }

    protected override string Shows => Chosen ? "on" : "off";

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
    {
        var own = bodyType switch { AvatarSex.Male => Palette.AiMid, AvatarSex.Female => Palette.Rgb(0xA8443A), _ => Palette.Fuji };
        if (Chosen) canvas.FillRound(SKRect.Inflate(face, .75f, .75f), Radius, own);
        // The colour passed in is replaced: white on the filled face, the type's own colour
        // otherwise.
        colour = Chosen ? Palette.White : own;
        Icons.Draw(canvas, bodyType == AvatarSex.WholeBody ? Icon.Star : Icon.Avatar, face.MidX, face.Top + 27, 30, colour, 2);
        canvas.Write(Text.ToString(), face.MidX, face.Top + 62, 21, colour, TextAlign.Centre, Font.SansBold, Width - 10, fit: TextFit.OneLine);
    }
}
