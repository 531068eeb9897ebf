/*
 * Switches between two forms of an effect and never asks for both at once. Waking looks up the
 * controller; each enabling then asks it for a place, and it answers by calling back the method
 * here that shows the detailed or the simple form. Without a live controller the detailed form is
 * shown.
 */
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Shows the detailed or the simple form of an effect while it is enabled, depending on the device.</summary>
public sealed class EffectSelector : Component
{
    public enum EffectVariant
    {
        Hd = 0,
        Md = 1,
    }

    /// <summary>The detailed and the simple form.</summary>
    public SceneObject? hdEffect, mdEffect;

    EffectSelectorController? _effectSelectorController;

    /// <summary>
    /// Only changes what is shown: the controller doesn't count a detailed form chosen here against
    /// its limit.
    /// </summary>
    public void EnableEffectVariant(EffectVariant effectVariant)
    {
        if (effectVariant == EffectVariant.Hd) EnableHdEffect();
        else EnableMdEffect();
    }

    public void EnableHdEffect() => Show(hd: true, md: false);

    public void EnableMdEffect() => Show(hd: false, md: true);

    public void DisableEffects() => Show(hd: false, md: false);

    protected override void Wake() => _effectSelectorController = D.I<EffectSelectorController>();

    protected override void Enable()
    {
        if (_effectSelectorController.Live() is { } controller) controller.EffectSelectorEnabled(this);
        else EnableHdEffect();
    }

    protected override void Disable()
    {
        // Gives the place back for the next effect that asks; if this one showed the simple form,
        // there is nothing to remove.
        _effectSelectorController.Live()?.EffectSelectorDisabled(this);
        DisableEffects();
    }

    /// <summary>
    /// Skips a form that is missing or destroyed, so an effect may have just one.
    /// </summary>
    void Show(bool hd, bool md)
    {
        if (mdEffect.Live() is { } plain) plain.ActiveSelf = md;
        if (hdEffect.Live() is { } fine) fine.ActiveSelf = hd;
    }
}
