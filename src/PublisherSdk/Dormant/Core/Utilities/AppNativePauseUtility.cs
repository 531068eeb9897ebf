using Spindrift.PublisherSdk;

namespace Spindrift.Dormant;

/// <summary>For systems that can pause the game below the engine. Neither a desktop nor an Android phone can.</summary>
public static class AppNativePauseUtility
{
    sealed class State
    {
        public bool IsPaused;
    }

    public static bool IsNativePaused => Game.Shared<State>().IsPaused;

    public static void SetNativePause(bool paused)
    {
        if (Game.Current.Devices.Machine.Platform == RuntimePlatform.Android)
            Orbisk.Logger.LogError("Native pausing on Android not implemented");
        Game.Shared<State>().IsPaused = paused;
    }
}
