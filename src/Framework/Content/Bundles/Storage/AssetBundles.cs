namespace Spindrift.Framework;

public static class AssetBundles
{
    public static class Utility
    {
        /// <summary>The platforms that the build lists its manifest for.</summary>
        public static readonly IReadOnlyList<string> Desktops = ["Linux", "OSX", "Windows"];

        /// <summary>Under this name the sources list the manifest.</summary>
        public static string? GetPlatformName()
        {
            if (OperatingSystem.IsWindows()) return "Windows";
            if (OperatingSystem.IsMacOS()) return "OSX";
            if (OperatingSystem.IsLinux()) return "Linux";
            if (OperatingSystem.IsAndroid()) return "Android";
            if (OperatingSystem.IsIOS()) return "iOS";
            return OperatingSystem.IsBrowser() ? "WebGL" : null;
        }
    }
}
