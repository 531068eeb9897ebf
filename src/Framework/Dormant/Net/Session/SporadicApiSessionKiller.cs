namespace Spindrift.Dormant;

/// <summary>For testers: invalidates the session token every 20 seconds, so that requests fail and must log in again.</summary>
public sealed class SporadicApiSessionKiller : Component
{
    protected override void Start() => Run(Kill());

    static IEnumerator Kill()
    {
        var pause = Wait.RealSeconds(20);
        while (true)
        {
            yield return pause;
            NetworkRequestManager.getInstance().headers.Remove(NetworkRequestManager.Authorization);
        }
    }
}
