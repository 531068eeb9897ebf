namespace Spindrift.PublisherSdk;

/// <summary>Opens the store's review dialog, or its page if anything goes wrong with that.</summary>
public sealed class RateUsPlatformHandler
{
    /// <summary>Real seconds to wait for the store's review ticket.</summary>
    const float Patience = 5;

    readonly RateUsConfig _config;
    readonly IStoreReview? _store;
    Routine? _preparation;
    object? _ticket;

    public RateUsPlatformHandler(RateUsConfig config)
    {
        (_config, _store) = (config, config.ShowNative ? Resolver.Find<IStoreReview>() : null);
        if (_store != null) Prepare();
    }

    /// <summary>Asks for a review. It runs on the SDK's runner, since the popup closes in the same frame.</summary>
    public void RequestReview()
    {
        if (_store is null) OpenStore();
        else Orbisk.Runner.Run(Review());
    }

    Routine Prepare() => _preparation is { IsDone: false } ? _preparation : _preparation = Orbisk.Runner.Run(AskForTicket());

    IEnumerator AskForTicket()
    {
        var isDone = false;
        _store!.Request((error, ticket) =>
        {
            (isDone, _ticket) = (true, error == 0 ? ticket : null);
            Log.Info($"[RateUs] Request flow of result Success: {error == 0}, Done: {isDone}");
            if (error != 0) Log.Warning($"Native Rate Us Init Error: {error}");
        });
        yield return PlinthCoroutinesUtility.WaitWhile(Patience, () => isDone);
    }

    IEnumerator Review()
    {
        if (_ticket is null) yield return Prepare();
        if (Interlocked.Exchange(ref _ticket, null) is not { } ticket)
        {
            OpenStore("Native Rate Us not initialized. Opening store.");
            yield break;
        }
        _store!.Launch(ticket, error =>
        {
            Log.Info($"[RateUs] LaunchReviewFlow ended Success: {error == 0}, done: True");
            if (error != 0) OpenStore($"Native Rate Us Launch Error: {error}");
        });
    }

    void OpenStore(string? why = null)
    {
        if (why != null) Log.Warning(why);
        URL.Open(_config.GooglePlayUrl);
    }
}
