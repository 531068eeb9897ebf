namespace Spindrift.Framework;

/// <summary>Vibrates the device if the player's settings allow it. Does nothing on devices without a vibrator.</summary>
public static class VibrationController
{
    public static bool IsVibrationAvailable => D.I<GameSettings>()?.vibration ?? false;

    static IVibratorService Service => Game.Shared<MachineVibrator>();

    public static void Vibrate(long milliseconds)
    {
        if (IsVibrationAvailable) Service.Vibrate(milliseconds);
    }

    /// <summary>Stops the vibration, whatever the settings.</summary>
    public static void Cancel() => Service.Cancel();

    sealed class MachineVibrator : IVibratorService
    {
        public void Vibrate(long milliseconds) => Game.Current.Devices.Machine.Vibrate(int.CreateSaturating(milliseconds));

        public void Cancel() => Vibrate(0);
    }
}

public interface IVibratorService
{
    void Vibrate(long milliseconds);

    void Cancel();
}
