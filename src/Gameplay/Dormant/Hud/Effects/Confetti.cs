/*
 * CompleteLevel starts a routine that waits half a second, then pauses for the interval before
 * each burst. With the default interval the bursts come about 1, 1.5 and 2 seconds after the call.
 */
using System.Collections;
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Dormant;

/// <summary>Three bursts of confetti somewhere over a picture.</summary>
public sealed class Confetti : Component
{
    const int Bursts = 3;

    static readonly Wait s_pause = Wait.Seconds(0.5f);

    public required SpriteRenderer m_spriteRenderer;
    public float m_interval = 0.5f;
    public required ParticleSystem m_particleSystem;

    public void CompleteLevel() => Run(Celebrate());

    IEnumerator Celebrate()
    {
        yield return s_pause;
        // Read once per celebration, so a later change of the interval leaves the running one as
        // it is.
        var interval = Wait.Seconds(m_interval);
        for (var i = 0; i < Bursts; i++)
        {
            yield return interval;
            Burst();
        }
    }

    void Burst()
    {
        // Read anew for each burst, so the confetti follows a picture that moves.
        var area = m_spriteRenderer.WorldBounds;
        m_particleSystem.Object.WorldPosition = new Vector3(Dice.Range(area.X, area.Right), Dice.Range(area.Y, area.Top), 0);
        m_particleSystem.Play();
        Resolver.Find<IVibrationSystem>()?.PlayVibration(VibrationPresetType.MediumImpact);
    }
}
