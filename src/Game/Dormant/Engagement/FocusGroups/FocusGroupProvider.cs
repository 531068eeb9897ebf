namespace Spindrift.Dormant;

/// <summary>The group as a number, for requests of levels.</summary>
public sealed class FocusGroupProvider : ServerStorageApi.IFocusGroupProvider
{
    public int GetCurrentFocusGroup() =>
        Resolver.Find<IUserProfileController>() is { IsInitialized: true, UserProfile: { ModelLoaded: true } profile }
        && int.TryParse(profile.FocusGroupId, StringTools.culture, out var id)
            ? id
            : CustomBuildSettings.Instance.defaultFocusGroupId;
}
