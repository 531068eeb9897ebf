namespace Spindrift.Engine;

/// <summary>Toggles of which only one is on. Each toggle refers to its group.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Whether the player may switch off the one that is on.</summary>
    public bool MayBeEmpty;

    public Toggle? Chosen { get; private set; }

    internal void Follow(Toggle toggle, bool quietly)
    {
        var before = Chosen.Live();
        if (toggle.Value) Chosen = toggle;
        else if (before == toggle) Chosen = null;
        if (toggle.Value && before != toggle) before?.Set(false, quietly);
    }
}
