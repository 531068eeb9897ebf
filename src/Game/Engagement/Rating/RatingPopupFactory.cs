/*
 * Links the two kinds of rating window to their bundled screens, so that RateUsPopupScenario can
 * open them by enum value.
 */
namespace Spindrift.Engagement;

public enum RatingPopups
{
    Rating = 0,
    Feedback = 1,
}

public sealed class RatingPopupFactory : AssetBundleUIWindowFactory<RatingPopups>
{
    public RatingPopupFactory() =>
        (this[RatingPopups.Rating], this[RatingPopups.Feedback]) = (RatingScreen.Link, RatingFeedbackScreen.Link);
}
