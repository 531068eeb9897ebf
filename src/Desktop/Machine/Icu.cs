using System.Runtime.InteropServices;

namespace Spindrift.Desktop;

/// <summary>The library from which .NET knows languages. Without it, .NET ends a program at the first text.</summary>
public static partial class Icu
{
    /// <summary>Whether the system has it. If not, .NET does without from now on, so that the player can be told.</summary>
    public static bool TryLoad()
    {
        if (!OperatingSystem.IsLinux() || Load() != 0) return true;
        AppContext.SetSwitch("System.Globalization.Invariant", true);
        return false;
    }

    [LibraryImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static partial int Load();
}
