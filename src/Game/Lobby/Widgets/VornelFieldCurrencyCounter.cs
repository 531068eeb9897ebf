using System.Globalization;

namespace Spindrift.Lobby;

/// <summary>A counter outside of the run that counts up or down to each new amount.</summary>
public class VornelFieldCurrencyCounter : CurrencyCounter
{
    public CollectableDisplayTypes m_collectableDisplayType = CollectableDisplayTypes.Short;

    public CollectableChangeStepTypes m_collectableChangeStepType;

    /// <summary>The size of a step, or the number of steps, depending on <see cref="m_collectableChangeStepType"/>.</summary>
    public int m_changeStepValue = 1;

    /// <summary>Seconds of counting up and down, unless a flight of coins sets another time.</summary>
    public float m_timerAddCurrency = 0.8f, m_timerSubstractCurrency = 0.35f;

    /// <summary>Sets the time of counting, and delays it until the first flying item arrives.</summary>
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

/// <summary>Shows the number of keys as "x14". Below twelve, <see cref="HudScene.Keys"/> shows them one by one.</summary>
public sealed class KeyFieldCounter : VornelFieldCurrencyCounter
{
    protected override string Write(long amount) => "x" + base.Write(amount);
}
