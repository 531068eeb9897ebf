namespace Spindrift.Settings;

/// <summary>The back key opens the settings while a run goes on. Windows are asked before it, since they open later.</summary>
public sealed class SettingsKey : Component, IBackReceiver
{
    bool IBackReceiver.Back()
    {
        if (LevelManager.Instance is not { IsRunFinished: false }) return false;
        BehaviourMenuWindows.Show<SettingsWindow>();
        return true;
    }

    protected override void Enable() => BackKey.Add(this);

    protected override void Disable() => BackKey.Remove(this);
}
