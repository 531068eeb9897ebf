/*
 * Writes the sum of the ball's damage per second and the stored figures of the abilities into a
 * label, again on each UpdateCounterDPS, which a change of language also triggers.
 */
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Estimates the ball's damage per second, with critical hits and abilities.</summary>
public sealed class DPSCalculateSystem : Component, IDamageCounter
{
    public const float HitsPerSecond = PlayerPower.AssumedHitsPerSecond;

    public required Label m_counter;

    float[] _abiliyiesDmg = [];

    public static DPSCalculateSystem? Instance => RunHud.DamageCounter as DPSCalculateSystem;

    /// <summary>
    /// Keeps the caller's array and leaves the label as it is until UpdateCounterDPS adds it up.
    /// </summary>
    public void UpdateAbiliyiesDamage(float[] abilitiesDamages) => _abiliyiesDmg = abilitiesDamages;

    public void UpdateCounterDPS()
    {
        var dps = PlayerPower.OfBall;
        foreach (var ability in _abiliyiesDmg) dps += ability;
        m_counter.Text = Loc.Format("dps_label", FormatCount.GetFormat(dps));
    }

    protected override void Wake()
    {
        if (RunHud.DamageCounter != null) Game.Destroy(Object);
        else RunHud.DamageCounter = this;
        this.Follow(UpdateCounterDPS).Language();
    }
}
