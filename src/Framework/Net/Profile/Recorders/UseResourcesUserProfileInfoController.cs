/*
 * Listens to every resource that has user data once the profile is there, and books each decrease
 * on the newest run, saving the profile each time.
 */
namespace Spindrift.Framework;

/// <summary>Adds resources spent on this device to the record of the last run, including those spent between runs.</summary>
public sealed class UseResourcesUserProfileInfoController(BaseResourcesController resourceController) : BaseUserProfileInfoController
{
    public override void Initialize(UserProfileProvider profileProvider)
    {
        base.Initialize(profileProvider);
        foreach (var resource in resourceController.Resources)
        {
            if (resource.ResourceUserData is not { } data) continue;
            data.ValueChangedEvent += (previous, type) =>
            {
                // Sync changes are not counted as spending, nor are gains. A drop from 10 to 7
                // books 3.
                if (type != GEUDFieldNumeric.ValueChangeType.Sync && data.Value < previous)
                    UpdateLastModel(resource, previous - data.Value);
            };
        }
    }

    public UserLevelModel? GetLastModel() => UserProfile?.LevelModels.LastOrDefault();

    public void UpdateLastModel(ResourceModel resource, long v)
    {
        // Without any run in the profile there is nothing to book on, so the amount is dropped.
        if (GetLastModel()?.UsedResources is not { } used) return;
        used[resource.Name] = GEUDFieldNumeric.Sum(used.GetValueOrDefault(resource.Name), v);
        UserProfile!.SaveUserProfile();
    }
}
