using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>What the build mode allows. Set once at the start.</summary>
public static class DebugModel
{
    public const string CRASHREPORTER_DEVELOPMENT_ENVIRONMENT = "dev", CRASHREPORTER_RELEASE_ENVIRONMENT = "release";

    public enum Settings
    {
        release = 0,
        debug = 1,
        bot = 2,
        debugWithoutLogs = 3,
        playtest = 4,
    }

    sealed class State
    {
        public Settings Mode;
        public bool ShowFreePrices;
    }

    static State Current => Game.Shared<State>();

    static Settings Mode => Current.Mode;

    public static bool DisableAnalytics => Mode is Settings.bot;

    public static bool DisableCrashReporter => Mode is Settings.bot;

    public static bool EnableTimeScaleView => Mode is Settings.bot;

    public static string CrashReporterEnvironment =>
        IsForDevelopers(Mode) ? CRASHREPORTER_DEVELOPMENT_ENVIRONMENT : CRASHREPORTER_RELEASE_ENVIRONMENT;

    public static bool EnablePlinthLogs => Mode is Settings.debug or Settings.bot;

    public static bool EnablePlinthLogWarnings => Mode is Settings.debug or Settings.bot;

    public static bool EnablePlinthLogErrors => IsForDevelopers(Mode);

    public static bool UseDebugServer => Mode is not Settings.release;

    public static bool LogNetworkErrors => Mode is Settings.debug or Settings.bot;

    public static bool ShowDebugUI => IsForDevelopers(Mode);

    public static bool allowDebugTools => Mode is Settings.debug or Settings.debugWithoutLogs;

    /// <summary>Whether a product without a price costs "FREE". Stays on once a playtest has switched it on.</summary>
    public static bool showFreePrices => Current.ShowFreePrices;

    /// <summary>Sets the build mode. An unknown one counts as release.</summary>
    public static void Init(Settings s)
    {
        Current.Mode = Enum.IsDefined(s) ? s : Settings.release;
        Current.ShowFreePrices |= Mode is Settings.playtest;
        SetStackTraceMode(IsForDevelopers(Mode));
        var name = Mode is Settings.debugWithoutLogs ? "debug without log" : Mode.ToString();
        if (IsForDevelopers(Mode)) Log.Info($"Setting up {name} settings");
    }

    /// <summary>Sets whether log lines name the code they come from. Exceptions always do.</summary>
    public static void SetStackTraceMode(bool gameCode)
    {
        foreach (var level in Enum.GetValues<LogLevel>()) Log.KeepStack(level, gameCode);
    }

    static bool IsForDevelopers(Settings mode) => mode is Settings.debug or Settings.bot or Settings.debugWithoutLogs;
}
