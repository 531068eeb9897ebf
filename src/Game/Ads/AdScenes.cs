using Spindrift.Gallery;
using Spindrift.PublisherSdk;

namespace Spindrift.Ads;

static class AdScenes
{
    /// <summary>The playing field, with an ad over it as soon as one has loaded.</summary>
    internal static SceneObject Showing(AdFormat format) => FieldScenes.Field().With(GalleryStage.Does(() =>
    {
        if (format == AdFormat.Rewarded) Resolver.Find<IRewardedManager>()?.ShowRewarded(AdPlacements.Revive, null, Nothing, Nothing);
        else if (format == AdFormat.Interstitial) Resolver.Need<AdvertisementManager>().ShowAds(AdPlacements.ShortBreak, null);
        else if (OrbiskAdvertising.HasNetwork) OrbiskAdvertising.DisplayBanner(BannerManager.Placement);
    }, after: 1.3f));

    internal static SceneObject Bubbles()
    {
        RewardOfferView coins = new(), gems = new() { m_offerType = RwOfferType.Gems };
        var strip = new ShortBreakField();
        var stage = GalleryStage.Showing(
            coins.At(320, 860, 180, 226), gems.At(580, 860, 180, 226),
            new WellFace().In(Box.On(0.5f, 1, 560, 100), Fonts.Label(44).Says().In(Box.Fill()).Key("ad_break_title")).With(strip));
        stage.Add(AdsFeature.Managers());
        return stage.With(GalleryStage.Does(() =>
        {
            coins.ShowOffer(0);
            gems.ShowOffer(0.3f);
            strip.ShowMessage();
        }));
    }

    /// <summary>A test desk: choose what goes wrong with the network, request an ad of any format, and read the answer.</summary>
    internal static SceneObject Faults()
    {
        var network = Resolver.Find<IAdNetwork>() as IFallibleAdNetwork;
        var answer = Fonts.Number(44).Says("Choose a fault, then an ad").Shrinks();
        var manager = Resolver.Need<AdvertisementManager>();
        var isBannerUp = false;
        PushButton[] faults = [.. Enum.GetNames<AdFault>().Select(static name => new PushButton(Spaced(name)) { TextSize = 38 })];
        var stage = GalleryStage.Showing(new WellFace().At(60, 120, 960, 130, answer.In(Box.Fill(20, 0, 20, 0))));
        var desk = stage.FindBelow("Content")!;
        for (var i = 0; i < faults.Length; i++)
        {
            var fault = (AdFault)i;
            faults[i].Clicked = () => Choose(fault);
            desk.Add(faults[i].At(60 + i % 2 * 492, 310 + i / 2 * 150, 468, 126));
        }
        desk.Add([Ask(0, "Rewarded", Rewarded), Ask(1, "Break", Break), Ask(2, "Banner", Banner)]);
        Choose(AdFault.None);
        return stage;

        static SceneObject Ask(int column, string text, Action ask) =>
            new PushButton(text, ask) { Tones = Tones.Ad, TextSize = 44 }.At(60 + column * 328, 1300, 304, 160);

        void Choose(AdFault fault)
        {
            network?.Fault = fault;
            for (var i = 0; i < faults.Length; i++) faults[i].Tones = i == (int)fault ? Tones.Primary : Tones.Neutral;
        }

        void Rewarded() => manager.Run(Watch(manager.ShowRewarded(AdPlacements.Revive)));

        void Break() => manager.ShowInterstitial(AdPlacements.ShortBreak, Say);

        void Banner()
        {
            if (isBannerUp = !isBannerUp) manager.LoadBanner(BannerManager.Placement, BannerSize.Banner, BannerPosition.Bottom);
            else manager.DestroyBanner();
        }

        IEnumerator Watch(CoroutineTask<AdShowResult> show)
        {
            yield return show;
            Say(show.Result!);
        }

        void Say(AdShowResult ad) => answer.Text = ad.result == AdsResult.Failed ? $"Failed: {ad.errorDescription}" : $"{ad.result}";
    }

    static string Spaced(string name) => string.Concat(name.Select(static c => char.IsUpper(c) ? $" {c}" : $"{c}")).TrimStart();

    static void Nothing() { }
}
