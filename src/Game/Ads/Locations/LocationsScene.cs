/*
 * Lays out a header about the provider and the breaks above a scrolling column with one Row for
 * each of AdLocationProvider's validators. A Row takes its ad from IAdProvider, follows the
 * validator and the ad, and redraws itself through Show. Its button starts a real watch of that
 * ad.
 */
namespace Spindrift.Ads;

/// <summary>Gallery scene that lists every location with its status, the rule that refuses it, and a button to watch its ad.</summary>
static class LocationsScene
{
    internal const string Name = "ad-locations";

    internal static SceneObject Build()
    {
        var (manager, breaks) = (Resolver.Need<AdvertisementManager>(), Resolver.Need<InterstitialAdsManager>());
        var rows = Resolver.Need<AdLocationProvider>().Validators.Select(Row.Build);
        // The higher of the two minimums is shown: 5 and 8 read as level 8.
        var level = Math.Max(manager.InterstitialLevel, breaks.MinLvlForInGame);
        return GalleryStage.Showing(
            new WellFace().At(40, 40, 1000, 190,
                Fonts.Number(44).Says(manager.ActiveProvider.GetType().Name).Shrinks().At(20, 16, 960, 60),
                Line($"Breaks from level {level} at {string.Join(", ", manager.InterstitialPlacements)}", 82),
                Line($"{breaks.PauseAfterInterstitial} s after a break, {breaks.PauseAfterRewarded} s after a rewarded ad", 126)),
            new SceneObject("Locations", Box.FromTop()) { new Column { Spacing = 12 }, rows }.Scrolls(Box.At(40, 256, 1000, 1624)));

        static SceneObject Line(string text, float y) => Fonts.BodyLight(30).Says(text).Shrinks().At(20, y, 960, 42);
    }

    sealed class Row(AdsAvailabilityValidator validator) : Component
    {
        /// <summary>
        /// Can be kept, since a location's ad is always the same object.
        /// </summary>
        readonly IAd _ad = Resolver.Need<IAdProvider>().GetAd(validator.Location);
        readonly Label _title = Fonts.Number(38).Says(align: TextAlign.Left).Shrinks();
        readonly Label _why = Fonts.BodyLight(26).Says(align: TextAlign.Left).Shrinks();
        readonly PushButton _watch = new() { Tones = Tones.Ad, Icon = Icons.Ad };

        /// <summary>
        /// Sets no session or time, so all stored ads of the location count.
        /// </summary>
        int Shown => new AdQuery { Location = validator.Location }.Count(AdAudience.Profile.AdvertisementModels);

        internal static SceneObject Build(AdsAvailabilityValidator validator)
        {
            var row = new Row(validator);
            return new RowFace().In(Box.Across(110), row._title.At(28, 10, 800, 48), row._why.At(28, 58, 800, 38),
                row._watch.At(850, 14, 132, 82)).With(row).Named(validator.Location);
        }

        protected override void Wake()
        {
            _watch.Clicked = () =>
            {
                // Asks the ad again at the click, because the button only reflects the last Show.
                if (_ad.GetReady()) Run(_ad.Watch(addVisitModel: true, _watch.Object));
            };
            // Show draws from these four values. One that is added there belongs here too, or its
            // change may go unnoticed.
            this.Follow(Show).Value(() => (validator.Status, validator.FailingRule, _ad.IsAvailable, Shown));
        }

        void Show()
        {
            var color = validator.Status switch
            {
                AdValidationResult.Valid => "8BF5CB",
                AdValidationResult.ProviderNotReady => "FFDC7A",
                _ => "FF9A84",
            };
            _title.Text = $"{validator.Location}  <color=#{color}>{validator.Status}</color>";
            // A valid location has no failing rule, so its ad's class and count take the line.
            // Reasons may contain tabs, as that of IsVideoReadyAdsValidator does.
            _why.Text = validator.FailingRule is { } rule
                ? $"{rule.GetType().Name}: {rule.DebugNotValidReason.Replace('\t', ' ')}"
                : $"{_ad.GetType().Name}, watched: {Shown}";
            // Goes by the ad and not by the status, since a replaceable ad may be available while
            // its location is refused.
            _watch.Interactable = _ad.IsAvailable;
        }
    }
}
