namespace Spindrift.PublisherSdk;

/// <summary>Base of the sources that serve one ad unit of the network.</summary>
abstract class AppLovinSource(AppLovinAdvertisingMediatorImplementor mediator, AdType type, AdFormat format, string unit, string name)
    : AdvertisingSourceBase(mediator, type, name)
{
    internal AdFormat Format => format;

    protected AppLovinAdvertisingMediatorImplementor Mediator => mediator;

    protected IAdNetwork Network => mediator.Network;

    /// <summary>Describes the ad that was loaded last.</summary>
    protected AdInfo? LoadedInfo { get; set; }

    /// <summary>Handles news from the network. Returns false for news to ignore, such as a second close: it is not passed on.</summary>
    internal bool Hear(AdNews news)
    {
        Orbisk.Logger.LogInfo(() => $"[{Name}] OnAd{news.What}Event. adUnitId: {unit}; {WordsOf(news)}");
        if (news.What == AdHappening.Clicked) Tell(AdStep.Clicked, news);
        if (news.What == AdHappening.Loaded)
        {
            LoadedInfo = news.Info;
            if (news.Info?.TestName is { } test) mediator.AbTestHandler.SetAbTestInfoIfNeeded(unit, test);
        }
        return Follow(news);
    }

    protected abstract bool Follow(AdNews news);

    protected override IEnumerator StartLoadingAd()
    {
        foreach (var bid in mediator.CustomAdapters.ConvertAll(adapter => Orbisk.Runner.Run(adapter.RequestAd(AdType, unit))))
        {
            while (!bid.IsDone) yield return null;
        }
        Tell(AdStep.Requested, NewRecord());
        try
        {
            Network.Load(format, unit);
        }
        catch (Exception e)
        {
            Fail(AdHappening.LoadFailed, e);
        }
    }

    protected override MediationAdActionParams NewRecord(AdActionResultType result = AdActionResultType.Unknown)
    {
        var ad = base.NewRecord(result);
        (ad.AdUnitId, ad.CountryCode) = (unit, Network.CountryCode);
        return ad;
    }

    protected void Tell(AdStep step, AdNews news, AdActionResultType result = AdActionResultType.Unknown) =>
        Tell(step, news.Info, result, news.Error);

    protected void Tell(AdStep step, AdInfo? info, AdActionResultType result = AdActionResultType.Unknown, AdError? error = null)
    {
        var ad = NewRecord(result);
        (ad.Info, ad.Error) = (info, error);
        Tell(step, ad);
    }

    /// <summary>Shows the loaded ad. Returns false when the network threw, which is reported as a failure to display.</summary>
    protected bool TryShow()
    {
        try
        {
            Network.Show(format, CachedPlacement);
            return true;
        }
        catch (Exception e)
        {
            Fail(AdHappening.DisplayFailed, e);
            return false;
        }
    }

    /// <summary>Reports a failure on behalf of a network that has not reported it.</summary>
    protected void Fail(AdHappening what, string why) => mediator.Hear(new(format, what, LoadedInfo, new(-1, why)));

    static string WordsOf(AdNews news) => news.What switch
    {
        AdHappening.Loaded => $"adInfo: {news.Info}; adWaterfall: {news.Info?.TestName}",
        AdHappening.LoadFailed => $"errorInfo: {news.Error}",
        AdHappening.DisplayFailed => $"errorInfo: {news.Error}; adInfo: {news.Info}",
        _ => $"adInfo: {news.Info}",
    };

    void Fail(AdHappening what, Exception e)
    {
        Log.Exception(e, Network);
        Fail(what, e.Message);
    }
}
