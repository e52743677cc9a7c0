namespace Shogi.Game.Economy;

/// <summary>Something that can be loaded and shown at a spot. It tells the listener of its last load.</summary>
public abstract class AdViewBase
{
    public AdStatus AdStatus { get; protected set; }

    public abstract void LoadAd(IAdEvent listener);

    /// <summary>Nothing happens unless it is loaded.</summary>
    public abstract void ShowAd();

    /// <summary>Takes it off the screen before its end.</summary>
    public abstract void CloseAd();

    /// <summary>Only a banner can be hidden.</summary>
    public virtual void HideAd()
    {
    }
}
