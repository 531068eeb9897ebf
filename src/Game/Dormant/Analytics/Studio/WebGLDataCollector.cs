/*
 * Passes the player's id to the server storage and announces where the player came from as a game
 * event. Wake registers the object as a service. Each routine first waits, frame by frame, for the
 * module it depends on, so they can be started early and in either order.
 */
using Spindrift.Analytics;

namespace Spindrift.Dormant;

/// <summary>Collects data in a browser build, where the web page starts its two routines. Elsewhere it does nothing.</summary>
public sealed class WebGLDataCollector : Component
{
    static readonly string[] s_attributionKeys = ["tracker_name", "network", "campaign", "adgroup", "creative"];

    public string uid { get; private set; } = "";

    public string source { get; private set; } = "";

    public void OnWebLoginCompleted(string uid, string source) => (this.uid, this.source) = (uid, source);

    public IEnumerator SubscribeToUserID()
    {
        while (Resolver.Find<IServerApiManager>() is null) yield return null;
        // Without an authorization interface the routine ends, and no id is stored.
        if (BaseServerApiManager.Find<IAuthorizationServerApi>() is not { } session) yield break;
        session.UserIdChanged += StoreUserID;
        // The id may have been set before the subscription, so the current one is stored too.
        StoreUserID(session);
    }

    public IEnumerator LoadWebAttribution()
    {
        while (Resolver.Find<UniversalAnalyticsModule>() is not { Initialized: true }) yield return null;
        var (environment, args) = (WebGLEnvironmentLoader.GetEnvironment(), new GameEventsArgs(this));
        foreach (var key in s_attributionKeys)
            if (environment.TextAt(key) is { Length: > 0 } value) args.SetArg(key, value);
        // Empty values were left out above, but the event is sent even if none was found.
        Resolver.Need<IGameEventObserverble>().Notify(AppsFlyerAnalyticsTracker.AttributionEvent, args);
    }

    protected override void Wake() => Services.Add(this);

    static void StoreUserID(IAuthorizationServerApi session)
    {
        if (session.UserId is { } id) BaseServerApiManager.Find<ServerStorageApi>()?.StoreUserId(id, null, null);
    }
}
