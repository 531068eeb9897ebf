using Spindrift.App;
using Spindrift.Engine;
using PrivacyPolicyConstants = Spindrift.PublisherSdk.PrivacyPolicyConstants;

namespace Spindrift.Bench;

/// <summary>From the start of the process until the lobby takes a touch, with a month-old save, compared with an empty window.</summary>
sealed class LobbyStart(string[] programs) : Figure("start.lobby", "ratio")
{
    string? _data;

    protected override double Round()
    {
        if (programs is not [var game, var empty]) throw new InvalidOperationException("start it with ./bench");
        _data ??= Save();
        return Time(1, _ => FirstFrame.Run(game, _data, "--until", "loaded", "--seed", "1", "--size", "540x960"))
            / Time(1, _ => FirstFrame.Run(empty, null));
    }

    /// <summary>Below the folder that the script throws away.</summary>
    static string Save()
    {
        var data = Path.Combine(Environment.GetEnvironmentVariable("XDG_DATA_HOME") ?? Path.GetTempPath(), "veteran");
        var folder = Directory.CreateDirectory(Path.Combine(data, "Spindrift")).FullName;
        using var game = NewGame(new Devices { Storage = new FileStorage(folder) });
        new SpindriftApp { Loaded = VeteranLobby.PlayAMonth }.BeginAndLoad();
        foreach (var consent in (string[])[PrivacyPolicyConstants.GdprKey, PrivacyPolicyConstants.TcfGdprKey]) Preferences.Set(consent, 1);
        Saving.Now();
        return data;
    }
}
