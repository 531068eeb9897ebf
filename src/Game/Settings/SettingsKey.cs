namespace Spindrift.Settings;

/// <summary>The back key opens the settings while a run goes on. Windows are asked before it, since they open later.</summary>
public sealed class SettingsKey : Component, IBackReceiver
{
    bool IBackReceiver.Back()
    {
        if (Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current is null or LevelManager { IsRunFinished: true }) return false;
        BehaviourMenuWindows.Show<SettingsWindow>();
        return true;
    }

    protected override void Enable() => BackKey.Add(this);

    protected override void Disable() => BackKey.Remove(this);
}
