namespace Spindrift.Framework;

/// <summary>Base of recorders, each of which writes one kind of data into the profile.</summary>
public class BaseUserProfileInfoController
{
    public event Action<BaseUserProfileInfoController>? DataUpdated;

    /// <summary>The profile; null until it has loaded.</summary>
    protected UserProfileProvider? UserProfile { get; private set; }

    public virtual void Initialize(UserProfileProvider profileProvider) => UserProfile = profileProvider;

    public virtual void UpdateUserData() { }

    /// <summary>Called before every save.</summary>
    public virtual void OnSave() { }

    protected virtual void OnDataUpdated() => Events.Tell(DataUpdated, this);
}

/// <summary>Base of the recorders that features bring along, in <see cref="Feature.Recorders"/>.</summary>
public abstract class AutoPluggableUserProfileInfoController : BaseUserProfileInfoController;
