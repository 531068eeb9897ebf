namespace Spindrift.Framework;

/// <summary>The states of the menus, the list of open windows, and currency that flies to its counter.</summary>
public sealed class WindowsFeature : Feature
{
    public override void Preload()
    {
        Services.Add<IGlobalStatesController>(new BehaviourStates());
        Services.Add<IOpenPopupsRegistry>(OpenPopups.Current);
    }

    public override void AfterPlayer() => Services.Add<IVFXSystem>(FlyingCurrency.Create());
}
