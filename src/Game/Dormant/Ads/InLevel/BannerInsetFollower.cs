/*
 * Shifts its object by the banner's current inset while enabled, and does nothing if no banner
 * manager exists.
 */
using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Keeps an element outside the HUD above the banner.</summary>
public sealed class BannerInsetFollower : Component
{
    BannerManager? _subscribedTo;
    float _baseY;

    protected override void Wake() => _baseY = Object.Box!.Place.Y;

    protected override void Enable()
    {
        if ((_subscribedTo = BannerManager.Instance) is null) return;
        _subscribedTo.BottomInsetChanged += Apply;
        // The event reports only changes, so the present inset is applied here.
        Apply(_subscribedTo.BottomInset);
    }

    protected override void Disable() => _subscribedTo?.BottomInsetChanged -= Apply;

    /// <summary>
    /// Adds to the stored base, so repeated insets don't pile up.
    /// </summary>
    void Apply(float inset) => Object.Box!.Place = Object.Box.Place with { Y = _baseY + inset };
}
