using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Does something in every frame in which its node is switched on.</summary>
public sealed class EachFrame(Action step) : Component
{
    /// <summary>Acts whenever a value is not what it was in the frame before; before the first frame it is the type's default.</summary>
    public static EachFrame OnChange<T>(Func<T> value, Action changed) where T : struct, IEquatable<T>
    {
        T last = default;
        return new(() =>
        {
            var now = value();
            if (now.Equals(last)) return;
            last = now;
            changed();
        });
    }

    protected override void Step() => step();
}
