namespace Spindrift.Dormant;

/// <summary>Provides the player's test group as a number for level requests.</summary>
public sealed class FocusGroupProvider : ServerStorageApi.IFocusGroupProvider
{
    public int GetCurrentFocusGroup() =>
        Resolver.Find<IUserProfileController>() is { IsInitialized: true, UserProfile: { ModelLoaded: true } profile }
        && int.TryParse(profile.FocusGroupId, StringTools.culture, out var id)
            ? id
            : CustomBuildSettings.Instance.defaultFocusGroupId;
}
