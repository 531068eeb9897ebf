using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Allows as many fine effects at once as the device's memory can bear. Who comes first has one until it is disabled. It must wake
/// before the effects do.
/// </summary>
public sealed class EffectSelectorController : Component
{
    /// <summary>From so many megabytes of memory on, so many effects.</summary>
    public sealed class EffectCountByMemory(int memory, int effectCount)
    {
        public EffectCountByMemory() : this(0, 0) { }

        public int memory = memory, effectCount = effectCount;
    }

    /// <summary>Empty: no limit.</summary>
    public List<EffectCountByMemory> memoryTable = [];

    readonly HashSet<EffectSelector> _enabledEffectSelectors = [];

    /// <summary>0 on devices with less memory than the table knows.</summary>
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
