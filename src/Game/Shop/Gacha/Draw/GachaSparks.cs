using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>Sparks around a point that tell the best class of a draw. Each grows and shrinks in its own time.</summary>
internal sealed class GachaSparks(GachaClass best) : Node
{
    private const float Life = .7f, Round = 1.1f;

    /// <summary>Seconds since the first; below 0 there is none.</summary>
    public float Time { get; set => Change(ref field, value); } = -1;

    /// <summary>Half the width and height of the oval that they lie on.</summary>
    public SKPoint Spread { get; set => Change(ref field, value); }

    public bool Once { get; init; }

    /// <summary>Until the last of one round is gone.</summary>
    public static double OneRound => Round + Life;

    protected override string Shows => best.ToString();

    protected override void Draw(SKCanvas canvas)
    {
        int count = 6 * ((int)best + 1);
        for (int i = 0; i < count; i++)
        {
            float since = Time - i * 5 % count * Round / count, age = (Once ? since : since % Round) / Life;
            if (age is <= 0 or >= 1) continue;
            // The golden angle scatters them evenly, and anew in every round.
            float angle = (i + (Once ? 0 : (int)(since / Round) * count)) * 2.4f, away = .72f + i % 3 * .14f;
            uint colour = best switch { GachaClass.Silver => 0xFFFBF3, GachaClass.Gold => 0xEBC970, _ => GachaArt.Rainbow[i % GachaArt.Rainbow.Count] };
            canvas.Spark(MathF.Cos(angle) * away * Spread.X, MathF.Sin(angle) * away * Spread.Y, (14 + i % 4 * 5) * MathF.Sin(age * MathF.PI), colour);
        }
    }
}
