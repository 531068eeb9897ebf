namespace Spindrift.Framework;

/// <summary>The states of the menus, and the list of open windows.</summary>
public sealed class WindowsFeature : Feature
{
    public override void Preload()
    {
        Services.Add<IGlobalStatesController>(new BehaviourStates());
        Services.Add<IOpenPopupsRegistry>(OpenPopups.Current);
    }
}
