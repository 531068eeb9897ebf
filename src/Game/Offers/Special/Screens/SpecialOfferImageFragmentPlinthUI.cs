/*
 * Shows a vertical slice of a picture through a mask and animates it in two stages. A purchase
 * brightens the slice and raises FragmentAppeared; once all slices have appeared,
 * SpecialOfferImagePlinthUI calls MergeFragment, which closes the gaps and raises FragmentMerged.
 * Init must run first, as it creates the icon and the position that both stages use.
 */
using static Spindrift.Offers.SpecialOfferImagePlinthUI;

namespace Spindrift.Offers;

/// <summary>One strip of an offer's picture, dark until its product is bought.</summary>
public sealed class SpecialOfferImageFragmentPlinthUI(SpecialOfferProductViewPlinthUI productView) : Component
{
    const float Gap = 14, Seconds = 0.35f;

    Icon _icon = null!;

    /// <summary>Horizontal position of its centre in the whole picture.</summary>
    float _x;

    public event Action<SpecialOfferImageFragmentPlinthUI>? FragmentAppeared, FragmentMerged;

    public bool IsFragmentAppeared { get; private set; }

    public bool IsFragmentMerged { get; private set; }

    /// <summary>Builds the strip with a gap to its neighbours.</summary>
    public SceneObject Init(string picture, int place, int count)
    {
        // With Size 130 and four strips, width is 32.5 and the first strip has fromMiddle -1.5, so
        // _x is -48.75 and the gap shifts it to -69.75.
        var (width, fromMiddle) = (Size / count, place - (count - 1) / 2f);
        (_x, IsFragmentAppeared) = (fromMiddle * width, productView.IsProductBought);
        _icon = new Icon(picture) { Color = IsFragmentAppeared ? Color.White : Color.Black.Fade(0.45f) };
        productView.ProductBought += _ => ShowFragment();
        // The icon is moved back by _x inside the mask, so the strip shows its own part of the
        // full-size picture.
        return new Mask().In(Box.On(0.5f, 0.5f, width, Size, x: _x + fromMiddle * Gap),
            _icon.In(Box.On(0.5f, 0.5f, Size, Size, x: -_x))).With(this);
    }

    public void ShowFragment()
    {
        if (IsDestroyed) return;
        _icon.ColorTo(Color.White, Seconds).Unscaled();
        // The flag waits for the fade to end, so merging cannot start while this strip is still
        // brightening.
        Object.Later(Seconds, () =>
        {
            IsFragmentAppeared = true;
            Events.Tell(FragmentAppeared, this);
        }).Unscaled();
    }

    public void MergeFragment()
    {
        Object.Box.SlideTo(new(_x, 0), Seconds).Unscaled();
        Object.Later(Seconds, () =>
        {
            IsFragmentMerged = true;
            Events.Tell(FragmentMerged, this);
        }).Unscaled();
    }
}
