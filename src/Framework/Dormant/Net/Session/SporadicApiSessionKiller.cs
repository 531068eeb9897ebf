namespace Spindrift.Dormant;

/// <summary>For testers: takes the token away every 20 seconds, so that requests are refused and have to log in again.</summary>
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
