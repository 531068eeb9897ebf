namespace Spindrift.Ads;

/// <summary>Writes the history of ads: a rewarded one when it was watched, an interstitial however it has ended.</summary>
public sealed class UserProfileAdvertisementManagerExtension(AdvertisementManager manager) : BaseAdvertisementManagerExtension(manager)
{
    const string Name = nameof(UserProfileAdvertisementManagerExtension);

    /// <summary>The last shows that the provider tells of in these two ways.</summary>
    Show _rewarded = new(), _interstitial = new();

    protected override void OnAdvertisementShowStart(AdsType type, string location)
    {
        base.OnAdvertisementShowStart(type, location);
        var show = new Show();
        if (type == AdsType.Rewarded) _rewarded = show;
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

    /// <summary>Revenue and close come before the result or after it. They touch the record of their own show, or none.</summary>
    sealed class Show
    {
        AdvertismentModel? _record;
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
            _revenue = revenue;
            _record?.revenue = revenue;
            Save();
        }

        void Save()
        {
            if (_record != null) AdAudience.Profile.SaveUserProfile();
        }
    }
}
