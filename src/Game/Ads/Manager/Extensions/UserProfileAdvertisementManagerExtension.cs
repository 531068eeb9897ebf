/*
 * Keeps one profile record per tracked show and fills it in as reports arrive. A start creates an
 * empty Show, the manager's result makes it create and add its record, and the provider's revenue
 * and closing reports update that record. The manager raises the result before it calls the
 * requester back, so a limit checked in that callback already counts this ad.
 */
namespace Spindrift.Ads;

/// <summary>Records ads in the player's profile: rewarded ads if they were watched, interstitials whatever their result.</summary>
public sealed class UserProfileAdvertisementManagerExtension(AdvertisementManager manager) : BaseAdvertisementManagerExtension(manager)
{
    const string Name = nameof(UserProfileAdvertisementManagerExtension);

    /// <summary>The last show of each type, as the provider reports them.</summary>
    Show _rewarded = new(), _interstitial = new();

    protected override void OnAdvertisementShowStart(AdsType type, string location)
    {
        base.OnAdvertisementShowStart(type, location);
        var show = new Show();
        if (type == AdsType.Rewarded) _rewarded = show;
        // The manager sets its present show before it raises the start, so this is already about
        // the new ad. If an interstitial replaces a rewarded ad, both fields hold the same Show,
        // and the provider's interstitial revenue and closing reach the rewarded record.
        if (manager.IsShowingInterstitial) _interstitial = show;
    }

    protected override void OnRewardedVideoShown(AdShowResult result)
    {
        if (result.IsFinished) _rewarded.Track(AdsType.Rewarded, CurrentRewardedLocation);
    }

    protected override void OnInterstitialVideoShown(AdShowResult result) =>
        _interstitial.Track(AdsType.Interstitial, CurrentInterstitialLocation);

    protected override void OnRewardedClosed(RewardedEventArgs ad) => _rewarded.Close();

    protected override void OnInterstitialClosed(InterstitialEventArgs ad) => _interstitial.Close();

    protected override void OnRewardedRevenuePaid(RewardedEventArgs ad)
    {
        DebugConsole.Log($"{Name}::OnRewardedRevenuePaid, revenue = {ad.revenue}");
        _rewarded.Earn(ad.revenue);
    }

    protected override void OnInterstitialRevenuePaid(InterstitialEventArgs ad)
    {
        DebugConsole.Log($"{Name}::OnInterstitialRevenuePaid, revenue = {ad.revenue}");
        _interstitial.Earn(ad.revenue);
    }

    /// <summary>One show and its record. The provider may report revenue and closing before the result or after it.</summary>
    sealed class Show
    {
        AdvertismentModel? _record;
        /// <summary>
        /// Keeps revenue that is reported before there is a record. If 0.02 is earned first, Track
        /// copies 0.02 into the new record; with no report yet it copies 0.
        /// </summary>
        float _revenue;

        public void Track(AdsType type, string location)
        {
            _record = AdAudience.NewRecord(location, AdAudience.Session);
            (_record.type, _record.revenue) = (type, _revenue);
            AdAudience.Profile.AddAdvertisement(_record);
            Save();
        }

        public void Close()
        {
            _record?.CloseTime = DateTimeProvider.Now;
            Save();
        }

        public void Earn(float revenue)
        {
            // A further report replaces the amount and does not add to it: 0.01 and then 0.02
            // leaves 0.02.
            _revenue = revenue;
            _record?.revenue = revenue;
            Save();
        }

        void Save()
        {
            // Without a record there is nothing new to store, so reports for a rewarded ad that
            // was not finished do not save the profile.
            if (_record != null) AdAudience.Profile.SaveUserProfile();
        }
    }
}
