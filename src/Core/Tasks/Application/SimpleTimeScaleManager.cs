/*
 * Holds one scale per caller and recomputes the game's time scale on each effective change and
 * when the active scene changes, so a destroyed caller's scale lasts until the next such moment.
 */
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Multiplies the time scales set by all callers. Those of destroyed callers no longer count.</summary>
public sealed class SimpleTimeScaleManager : ITimeScaleManager
{
    readonly Dictionary<object, float> _setters = [];

    public SimpleTimeScaleManager() => Game.Current.Scenes.ActiveChanged += _ => Apply();

    public void Set(object? source, float scale)
    {
        if (source is null) return;
        _setters[source] = scale;
        Apply();
    }

    public void Remove(object? source)
    {
        if (source != null && _setters.Remove(source)) Apply();
    }

    void Apply()
    {
        // Starting at 1 gives normal speed without callers; 0.5 and 0.5 give 0.25, and a single 0
        // stops time.
        var product = 1f;
        // Entries may be removed during this loop because Dictionary.Remove does not invalidate
        // its enumerators.
        foreach (var (source, scale) in _setters)
        {
            if (Life.Alive(source)) product *= scale;
            else _setters.Remove(source);
        }
        Time.Scale = product;
    }
}
