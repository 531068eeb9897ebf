using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Limits the number of detailed effects that are shown at once, by the device's memory. Effects get a
/// place in the order in which they ask, until they are disabled. It must wake before the effects do.
/// </summary>
public sealed class EffectSelectorController : Component
{
    /// <summary>The number of effects for devices with at least this many megabytes of memory.</summary>
    public sealed class EffectCountByMemory(int memory, int effectCount)
    {
        public EffectCountByMemory() : this(0, 0) { }

        public int memory = memory, effectCount = effectCount;
    }

    /// <summary>The limits by memory; empty for no limit.</summary>
    public List<EffectCountByMemory> memoryTable = [];

    readonly HashSet<EffectSelector> _enabledEffectSelectors = [];

    /// <summary>The number of detailed effects allowed; 0 on devices with less memory than the table's smallest entry.</summary>
    public int maxHdCount { get; private set; }

    public bool CheckMemory() => _enabledEffectSelectors.Count < maxHdCount;

    public void EffectSelectorEnabled(EffectSelector effectSelector)
    {
        if (CheckMemory())
        {
            _enabledEffectSelectors.Add(effectSelector);
            effectSelector.EnableHdEffect();
        }
        else
        {
            effectSelector.EnableMdEffect();
        }
    }

    public void EffectSelectorDisabled(EffectSelector effectSelector) => _enabledEffectSelectors.Remove(effectSelector);

    protected override void Wake()
    {
        ComponentProvider.RegisterComponent(typeof(EffectSelectorController), this);
        var reached = memoryTable.Where(entry => entry.memory <= Game.Devices.Machine.SystemMemoryMB).MaxBy(static entry => entry.memory);
        maxHdCount = memoryTable.Count == 0 ? int.MaxValue : reached?.effectCount ?? 0;
    }
}
