using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The present box on the title: looks once a visit whether something waits.</summary>
public sealed class PresentBox : Component
{
    public event Action? Changed;

    /// <summary>The mark that presents wait.</summary>
    public bool HasNew { get; private set; }

    /// <summary>A parcel around (0,0), about 54 wide.</summary>
    public static void DrawSign(SKCanvas canvas)
    {
        canvas.Scale(.6f);
        canvas.Cut("M-38-10H38V42H-38Z", 0xD9AE6C, 4);
        canvas.Cut("M-44-22H44V-2H-44Z", 0xF0D29A, 4);
        canvas.Shape("M-8-22H8V42H-8Z", 0xA8443A);
        canvas.Ink("M0-23C-34-62-48-20 0-23C34-62 48-20 0-23", 0xA8443A, 7);
        canvas.FillCircle(0, -23, 7, Palette.Urushi);
    }

    public void Open() => new GiftWinodw(this).OpenOnce();

    internal void SetNewIcon(bool shown)
    {
        HasNew = shown;
        if (Alive) Changed?.Invoke();
    }

    protected override void Start() => Present.LoadPresentList(presents => SetNewIcon(presents.Count > 0), static () => { });
}
