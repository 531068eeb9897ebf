namespace Spindrift.PublisherSdk;

/// <summary>Shows the button that opens the debug panel, in every build except a release.</summary>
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

/// <summary>Gives access to the debug panel. Bound only where there is one.</summary>
public sealed class OrbiskDebug
{
    public static bool IsDebug => CustomBuildSettings.Instance.DebugModelSettings != DebugModel.Settings.release;
}
