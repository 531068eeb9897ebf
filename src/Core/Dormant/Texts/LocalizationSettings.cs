using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>Says where the game's texts are.</summary>
public sealed class LocalizationSettings : SingletonDatasheet<LocalizationSettings>
{
    const string Home = "Resources";

    /// <summary>The path of the texts in the content project.</summary>
    public string localizationFilePath = "";

    public string LocalizationFilePath => localizationFilePath;

    /// <summary>The name under which the texts are built in. Throws when their path is outside the folder for built-in files.</summary>
    public string LocalizationFileName
    {
        get
        {
            var home = localizationFilePath.IndexOf(Home, StringComparison.Ordinal);
            if (home < 0) throw new InvalidOperationException($"localizationFilePath should be inside {Home} folder");
            var name = localizationFilePath[Math.Min(localizationFilePath.Length, home + Home.Length + 1)..];
            return name.LastIndexOf('.') is >= 0 and var end ? name[..end] : name;
        }
    }
}
