using Spindrift.App;
using Spindrift.Engine;
using PrivacyPolicyConstants = Spindrift.PublisherSdk.PrivacyPolicyConstants;

namespace Spindrift.Bench;

/// <summary>A month-old save for programs that are measured from outside.</summary>
static class VeteranSave
{
    /// <summary>Where a program keeps its player's folder, below the one that the script throws away.</summary>
    internal static string Folder => field ??= Make();

    static string Make()
    {
        var data = Path.Combine(Environment.GetEnvironmentVariable("XDG_DATA_HOME") ?? Path.GetTempPath(), "veteran");
        var folder = Directory.CreateDirectory(Path.Combine(data, "Spindrift")).FullName;
        using var game = Figure.NewGame(new Devices { Storage = new FileStorage(folder) });
        new SpindriftApp { Loaded = VeteranLobby.PlayAMonth }.BeginAndLoad();
        foreach (var consent in (string[])[PrivacyPolicyConstants.GdprKey, PrivacyPolicyConstants.TcfGdprKey]) Preferences.Set(consent, 1);
        Saving.Now();
        return data;
    }
}
