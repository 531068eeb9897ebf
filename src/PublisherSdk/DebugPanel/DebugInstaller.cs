namespace Spindrift.PublisherSdk;

/// <summary>In every build but a release, puts the button on the screen that opens the panel.</summary>
public sealed class DebugInstaller : AbstractServiceInstaller
{
    public override InstallerPriority Priority => InstallerPriority.Debug;

    protected override void Install()
    {
        if (!OrbiskDebug.IsDebug) return;
        ServiceLocator.Bind<OrbiskDebug>().AsSingleton<OrbiskDebug>();
        Orbisk.InvokeAfterInitialize(DebugWidget.Show);
    }
}

/// <summary>Bound where there is a panel.</summary>
public sealed class OrbiskDebug
{
    public static bool IsDebug => CustomBuildSettings.Instance.DebugModelSettings != DebugModel.Settings.release;
}
