namespace Spindrift.Framework;

public static class AssetBundles
{
    public static class Utility
    {
        /// <summary>The platforms for which the build lists a manifest.</summary>
        public static readonly IReadOnlyList<string> Desktops = ["Linux", "OSX", "Windows"];

        /// <summary>The name of the manifest for this platform.</summary>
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
