namespace Spindrift.Engagement;

/// <summary>A reward for actions on a platform that hosts the game. There is no host on a desktop, so it is never due.</summary>
public abstract class HostReward(IPrefs prefs, string tutorialKey)
{
    public event Action? Changed;

    public bool IsSupported => false;

    /// <summary>Whether the host has answered if it supports the reward.</summary>
    public bool IsResolved => true;

    public bool IsTutorialCompleted
    {
        get => prefs.GetInt(tutorialKey, 0) == 1;
        set
        {
            prefs.SetInt(tutorialKey, value ? 1 : 0);
            RaiseChanged();
        }
    }

    internal abstract bool IsDue { get; }

    protected IPrefs Prefs => prefs;

    public bool ClaimMission() => false;

    public void RaiseChanged() => Events.Tell(Changed);

    protected static IEnumerator NothingToGrant() => Array.Empty<object>().GetEnumerator();
}
