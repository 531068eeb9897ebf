/*
 * Registers a time scale with the shared manager on enabling and withdraws it on disabling,
 * passing itself both times.
 */
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Applies a time scale while it is enabled.</summary>
public sealed class TimeScaleSetter : Component
{
    /// <summary>
    /// Read only on enabling, so a later change waits for the next time.
    /// </summary>
    public float timeScaleValue = 1;

    ITimeScaleManager? _timeScale;

    protected override void Wake() => _timeScale = D.I<ITimeScaleManager>();

    protected override void Enable() => _timeScale?.Set(this, timeScaleValue);

    protected override void Disable() => _timeScale?.Remove(this);
}
