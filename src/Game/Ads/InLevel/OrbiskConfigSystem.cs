using Spindrift.PublisherSdk;

namespace Spindrift.Ads;

/// <summary>Settings of a run that the publisher can change remotely.</summary>
public sealed class OrbiskConfigSystem : Component
{
    public const string ReviveUseGemKey = "revive_gem";

    sealed class Shared
    {
        public OrbiskConfigSystem? Instance;
    }

    public static OrbiskConfigSystem? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Whether every revive after the first of a run costs gems instead of an ad.</summary>
    public bool ReviveUseGems { get; set; }

    protected override void Wake()
    {
        Game.Shared<Shared>().Instance = this;
        if (Orbisk.IsInitialized || Orbisk.ModulesInitializer.IsModuleInitialized(ModuleType.RemoteConfig)) Ask(ModuleType.RemoteConfig);
        else Orbisk.ModuleInitialized += Ask;
    }

    protected override void Destroyed() => Orbisk.ModuleInitialized -= Ask;

    void Ask(ModuleType ready)
    {
        if (ready != ModuleType.RemoteConfig || Orbisk.ServiceLocator.Resolve<PublisherSdk.IRemoteConfig>() is not { } config) return;
        config.InvokeOnFullyInitialized(status =>
        {
            if (status != PublisherSdk.RemoteConfigStatus.NotInitialized) ReviveUseGems = config.GetBool(ReviveUseGemKey);
        });
    }
}
