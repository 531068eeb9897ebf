namespace Spindrift.PublisherSdk;

/// <summary>An installer whose module also initialises, after everything is installed.</summary>
public abstract class AbstractModuleInstaller : AbstractServiceInstaller, IModuleInitializer
{
    public override InstallerPriority Priority => InstallerPriority.Module;

    public abstract ModuleType Module { get; }

    public bool IsInitialized { get; protected set; }

    public virtual float Patience => 3;

    protected CoreSettings CoreSettings => ServiceLocator.Resolve<CoreSettings>()!;

    public abstract IEnumerator Initialize();

    public virtual void PostInitialize() { }

    protected sealed override void Install()
    {
        if (IsModuleNeedToBeInstalled()) InstallModule();
        ServiceLocator.Resolve<IModulesInitializer>()!.AddInitializer(this);
    }

    protected abstract void InstallModule();

    /// <summary>Whether to install the module. It initialises in either case.</summary>
    protected virtual bool IsModuleNeedToBeInstalled() => true;
}
