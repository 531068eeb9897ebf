namespace Spindrift.Framework;

public interface IUserProfileController
{
    /// <summary>Raised when the profile has loaded, and when a recorder has changed it.</summary>
    event Action<IUserProfileController>? DataUpdated;

    AbstractUserProfileProvider UserProfile { get; }

    bool IsInitialized { get; }

    /// <summary>Adds a recorder, and initialises it as soon as the profile has loaded.</summary>
    void AddUserDataController(BaseUserProfileInfoController controller);
}
