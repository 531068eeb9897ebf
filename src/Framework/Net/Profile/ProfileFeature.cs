/*
 * Registers the profile and its focus group adapter, holds back the parameter stage until the
 * profile is initialised, then connects the resources to the recorders.
 */
namespace Spindrift.Framework;

/// <summary>Loads the player's profile, before the parameters, since these depend on the focus group.</summary>
public sealed class ProfileFeature : Feature
{
    public override void Init()
    {
        var profile = Services.Add(new UserProfileController());
        // Created before Init, so that it is already subscribed when loading raises
        // FocusGroupUpdated.
        Services.Add<IQZFocusGroupProvider>(new QZFocusGroupProvider(profile));
        profile.Init();
    }

    public override IEnumerator LoadParameters()
    {
        while (!Resolver.Need<IUserProfileController>().IsInitialized) yield return null;
    }

    public override void Install()
    {
        var resources = Resolver.Need<BaseResourcesController>();
        Resolver.Need<IUserProfileController>().AddUserDataController(new UseResourcesUserProfileInfoController(resources));
        // Evaluated at each save; a null result leaves the session's LifeCount unchanged.
        Resolver.Need<UserProfileSessionInfoController>().Lives =
            () => resources.GetResourceByName(GEM.Resources.LifeResourceName)?.ResourceUserData?.Value;
    }
}
