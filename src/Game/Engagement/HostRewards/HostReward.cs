namespace Spindrift.Engagement;

/// <summary>A reward for what the player does on a platform that hosts the game. A desktop has no host, so none is due.</summary>
public abstract class HostReward(IPrefs prefs, string tutorialKey)
{
    public event Action? Changed;

    public bool IsSupported => false;

    /// <summary>The host has said whether it supports it.</summary>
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
