/*
 * Waits in a coroutine for the game parameters, reads one switch from them, and then answers for
 * each notification by its name.
 */
using Spindrift.Engagement;

namespace Spindrift.Dormant;

/// <summary>Tells whether the studio has disabled some notifications.</summary>
public sealed class NotificationsStatusController : Component
{
    const string nStatusKey = "notificationsStatus", cutNotifKey = "cut";

    public string[] cutingNotifs = [];

    bool needCut;

    public bool IsLoaded { get; private set; }

    /// <summary>
    /// Until loading ends needCut is false, so even the listed names pass; IsLoaded tells whether
    /// the answer is final.
    /// </summary>
    public bool CanSend(IPushNotification description) => !needCut || !cutingNotifs.Contains(description.Name);

    protected override void Wake() => Services.Add(this);

    protected override void Start() => Run(Load());

    IEnumerator Load()
    {
        while (Resolver.Find<GameParameters>() is not { IsLoaded: true }) yield return null;
        (needCut, IsLoaded) = (Resolver.Need<GameParameters>().GetString(nStatusKey, "") == cutNotifKey, true);
    }
}
