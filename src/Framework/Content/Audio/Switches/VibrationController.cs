namespace Spindrift.Framework;

/// <summary>Lets the device tremble as long as the player wants that. Devices without a vibrator stay still.</summary>
public static class VibrationController
{
    public static bool IsVibrationAvailable => D.I<GameSettings>()?.vibration ?? false;

    static IVibratorService Service => Game.Shared<MachineVibrator>();

    public static void Vibrate(long milliseconds)
    {
        if (IsVibrationAvailable) Service.Vibrate(milliseconds);
    }

    /// <summary>Whatever the switch says.</summary>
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
