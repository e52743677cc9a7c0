namespace Shogi.Stage;

/// <summary>Toggles of which one is on, wherever they stand.</summary>
public sealed class ToggleGroup
{
    private readonly Toggle[] _toggles;

    public ToggleGroup(params Toggle[] toggles)
    {
        _toggles = toggles;
        for (int i = 0; i < toggles.Length; i++)
        {
            int index = i;
            toggles[i].StaysOn = true;
            toggles[i].Changed += () =>
            {
                Selected = index;
                Changed?.Invoke();
            };
        }
    }

    /// <summary>A person has chosen another one.</summary>
    public Action? Changed { get; set; }

    /// <summary>-1 when none is on.</summary>
    public int Selected
    {
        get => Array.FindIndex(_toggles, static toggle => toggle.On);
        set
        {
            for (int i = 0; i < _toggles.Length; i++) _toggles[i].On = i == value;
        }
    }
}
