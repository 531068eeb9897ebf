/*
 * Fades a HUD part in while it slides up, driven by the level manager's start and stop events. A
 * start runs a coroutine that hides the part, waits and then eases it in; a stop or disabling
 * cancels that and shows it at once.
 */
using System.Collections;
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Keeps a part of the HUD away until the first ring of a run appears. It then rises to its place.</summary>
public sealed class ComesWithRings : Component
{
    const float Rise = 90, Seconds = 0.4f;

    readonly CanvasGroup _group = new();
    Routine? _coming;

    protected override void Wake() => Object.Add(_group);

    protected override void Enable()
    {
        LevelManager.OnLevelStartAction += Come;
        LevelManager.OnLevelStopAction += Stay;
    }

    protected override void Disable()
    {
        LevelManager.OnLevelStartAction -= Come;
        LevelManager.OnLevelStopAction -= Stay;
        Stay();
    }

    void Come()
    {
        _coming?.Stop();
        _coming = Run(Steps());
    }

    void Stay()
    {
        _coming?.Stop();
        _coming = null;
        ShowAt(1);
    }

    IEnumerator Steps()
    {
        ShowAt(0);
        yield return Wait.Seconds(LevelManager.RevealAfter);
        for (var time = 0f; time < Seconds; time += Time.Delta)
        {
            ShowAt(Easing.At(Ease.CubicOut, time / Seconds));
            yield return null;
        }
        // The loop exits without drawing a share of 1, so this sets the final state.
        Stay();
    }

    void ShowAt(float share)
    {
        _group.Alpha = share;
        // Overwrites the place, so the part must rest at (0, 0); a share of 0.5 puts it 45 units
        // below.
        Object.Box!.Place = new Vector2(0, (share - 1) * Rise);
    }
}
