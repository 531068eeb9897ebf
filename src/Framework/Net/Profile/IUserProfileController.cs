namespace Spindrift.Framework;

public interface IUserProfileController
{
    /// <summary>The profile is loaded, or a recorder has written into it.</summary>
    event Action<IUserProfileController>? DataUpdated;

    AbstractUserProfileProvider UserProfile { get; }

    bool IsInitialized { get; }

    /// <summary>It is initialised at once, or when the profile is loaded.</summary>
    void AddUserDataController(BaseUserProfileInfoController controller);
}
