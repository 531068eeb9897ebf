namespace Spindrift.Framework;

/// <summary>Records one kind of thing into the profile.</summary>
public class BaseUserProfileInfoController
{
    public event Action<BaseUserProfileInfoController>? DataUpdated;

    /// <summary>Null until the profile is loaded.</summary>
    protected UserProfileProvider? UserProfile { get; private set; }

    public virtual void Initialize(UserProfileProvider profileProvider) => UserProfile = profileProvider;

    public virtual void UpdateUserData() { }

    /// <summary>Before every save.</summary>
    public virtual void OnSave() { }

    protected virtual void OnDataUpdated() => Events.Tell(DataUpdated, this);
}

/// <summary>Every class derived from this one is made and added by itself.</summary>
public abstract class AutoPluggableUserProfileInfoController : BaseUserProfileInfoController;
