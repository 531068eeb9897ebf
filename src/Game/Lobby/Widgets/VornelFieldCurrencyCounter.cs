using System.Globalization;

namespace Spindrift.Lobby;

/// <summary>A counter outside of the run: it counts its way to every new amount.</summary>
public class VornelFieldCurrencyCounter : CurrencyCounter
{
    public CollectableDisplayTypes m_collectableDisplayType = CollectableDisplayTypes.Short;

    public CollectableChangeStepTypes m_collectableChangeStepType;

    /// <summary>The size of a step, or the number of parts.</summary>
    public int m_changeStepValue = 1;

    /// <summary>Seconds of a count, unless a flight says how long it takes.</summary>
    public float m_timerAddCurrency = 0.8f, m_timerSubstractCurrency = 0.35f;

    /// <summary>It also stands still until the first one arrives.</summary>
    public override void SetParameters(float newCooldown, float newChangeTimer)
    {
        base.SetParameters(newCooldown, newChangeTimer);
        Resolver.Find<IVFXSystem>()?.NotifyCollectableArrivalTiming(Key, newCooldown);
    }

    protected override string Write(long amount) => m_collectableDisplayType == CollectableDisplayTypes.Short
        ? DQFormat.CollectableFormat(amount)
        : amount.ToString(CultureInfo.InvariantCulture);

    protected override float? CountTime(bool isGain) => isGain ? m_timerAddCurrency : m_timerSubstractCurrency;

    protected override long Stepped(long counted, long change)
    {
        if (m_collectableChangeStepType == CollectableChangeStepTypes.Default) return counted;
        var most = Math.Abs(change);
        var step = m_collectableChangeStepType == CollectableChangeStepTypes.Step ? m_changeStepValue : most / m_changeStepValue;
        return Math.Clamp(DQFormat.RoundToStepNearest(counted, step), -most, most);
    }
}

/// <summary>The keys: "x14", and below twelve one by one, in the tree of <see cref="HudScene.Keys"/>.</summary>
public sealed class KeyFieldCounter : VornelFieldCurrencyCounter
{
    protected override string Write(long amount) => "x" + base.Write(amount);
}
