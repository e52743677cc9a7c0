using System.Globalization;
using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>Makes the label it is attached to show a balance. A change rolls towards its new value, fast at first.</summary>
public sealed class DiamondTextSet(ItemType itemType) : Component
{
    private const int displayCoinLimit = 99999;

    private float _nowDiamon;

    public int HaveNum => itemType == ItemType.Diamond ? Math.Min(displayCoinLimit, Balances.Of(itemType)) : Balances.Of(itemType);

    protected override void OnEnabled() => Show(HaveNum);

    protected override void Step()
    {
        float target = HaveNum;
        if (_nowDiamon == target) return;
        float step = Math.Abs(Math.Abs(target) - Math.Abs(_nowDiamon)) / 10 + 1;
        Show(_nowDiamon < target ? Math.Min(target, _nowDiamon + step) : Math.Max(target, _nowDiamon - step));
    }

    private void Show(float value)
    {
        _nowDiamon = value;
        ((Label)Node).Text = (value == HaveNum ? HaveNum : (int)value).ToString("#,0", CultureInfo.InvariantCulture);
    }
}
