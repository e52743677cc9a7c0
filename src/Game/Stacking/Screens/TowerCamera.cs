using Shogi.Game.Art.Stacking;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Stacking;

/// <summary>Follows the top of the tower, and steps back to show more of it. Heights are the tower's own.</summary>
public sealed class TowerCamera
{
    /// <summary>Canvas units a length of the tower, seen from near.</summary>
    public const float Cell = 118;

    private const float cameraPosYAndHighestKomaDiff = .5f, upCameraSpeed = 2.4f, zoomOutSpeed = 9;
    private const float NearSize = App.CanvasHeight / 2f / Cell, FirstHeight = LandArt.BoardTop / Cell - NearSize;

    private float _height = FirstHeight, _target = FirstHeight, _size = NearSize;

    /// <summary>Half the height that is seen from afar.</summary>
    public float zoomOutOrthographicSize { get; set; } = 10;

    public bool IsNear => _size <= NearSize;

    public bool IsZooming => !IsNear && _size != zoomOutOrthographicSize;

    /// <summary>From the land's units to the canvas. Stepping back keeps the upper edge where it is, unless the sea would end.</summary>
    public SKMatrix Matrix
    {
        get
        {
            float zoom = NearSize / _size, top = Math.Max(_height + NearSize, FirstHeight - NearSize + 2 * _size);
            return SKMatrix.CreateScaleTranslation(zoom, zoom, App.CanvasWidth / 2f * (1 - zoom), (top * Cell - LandArt.BoardTop) * zoom);
        }
    }

    /// <summary>Where a place of the tower lies in the land.</summary>
    public static SKPoint InLand(float x, float y) => new(App.CanvasWidth / 2f + x * Cell, LandArt.BoardTop - y * Cell);

    public void InitializeCameraPos() => (_height, _target, _size) = (FirstHeight, FirstHeight, NearSize);

    public void SaveNextCameraPos(float highest) => _target = Math.Max(FirstHeight, highest + cameraPosYAndHighestKomaDiff);

    /// <summary>False when it stands still.</summary>
    public bool UpCamera(float seconds, bool zoomedOut)
    {
        var before = (_height, _size);
        // After a collapse it is a long way down.
        _height = Towards(_height, _target, Math.Max(upCameraSpeed, 3 * Math.Abs(_target - _height)) * seconds);
        _size = Towards(_size, zoomedOut ? zoomOutOrthographicSize : NearSize, zoomOutSpeed * seconds);
        return before != (_height, _size);
    }

    private static float Towards(float from, float to, float most) => Math.Abs(to - from) <= most ? to : from + Math.Sign(to - from) * most;
}
