namespace Shogi.Game.Ui;

/// <summary>What covers the picture during a change by <see cref="SceneLoader"/>. The three effects are asked once a frame until they answer true.</summary>
public interface ISceneLoadEvent
{
    /// <summary>The first scene starts covered.</summary>
    void LoadFirst();

    void LoadStart();
    bool LoadEffectOut();
    bool LoadEffectIdle();
    bool LoadEffectIn();

    /// <summary>Takes the cover away. Also called when another change takes this one's place.</summary>
    void LoadEnd();
}
