namespace Spindrift.Settings;

/// <summary>Opens the settings with the back key during a run. Open windows get the key first, since they register later.</summary>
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
