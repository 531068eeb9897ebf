namespace Spindrift.Offers;

/// <summary>A picture in vertical strips, one for each product. Buying a product reveals its strip; the last one joins them all.</summary>
public sealed class SpecialOfferImagePlinthUI(string picture) : Component
{
    internal const float Size = 130;

    SpecialOfferImageFragmentPlinthUI[] imageFragments = [];

    public event Action<SpecialOfferImagePlinthUI>? ImageMerged;

    /// <summary>Builds the picture as a line of the window.</summary>
    public SceneObject Init(IReadOnlyList<SpecialOfferProductViewPlinthUI> views)
    {
        imageFragments = [.. views.Select(static view => new SpecialOfferImageFragmentPlinthUI(view))];
        foreach (var fragment in imageFragments)
        {
            fragment.FragmentAppeared += _ => TryMergeFragments();
            fragment.FragmentMerged += OnImageFragmentMerged;
        }
        return this.In(Box.Across(Size), [.. imageFragments.Select((fragment, place) => fragment.Init(picture, place, views.Count))]);
    }

    public void TryMergeFragments()
    {
        if (!Array.TrueForAll(imageFragments, static fragment => fragment.IsFragmentAppeared)) return;
        foreach (var fragment in imageFragments) fragment.MergeFragment();
    }

    protected override void Start() => TryMergeFragments();

    void OnImageFragmentMerged(SpecialOfferImageFragmentPlinthUI merged)
    {
        if (!Array.TrueForAll(imageFragments, static fragment => fragment.IsFragmentMerged)) return;
        Object.ScaleTo(1, Motion.PopTime).From(1.3f).Ease(Ease.BackOut).Unscaled();
        Events.Tell(ImageMerged, this);
    }
}
