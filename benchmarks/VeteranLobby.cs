using Spindrift.App;
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Lobby;
using Spindrift.Meta;
using PrivacyPolicyConstants = Spindrift.PublisherSdk.PrivacyPolicyConstants;

namespace Spindrift.Bench;

/// <summary>The lobby of somebody who has played for a month, without a window.</summary>
sealed class VeteranLobby : IDisposable
{
    readonly Painter _painter = new();

    internal VeteranLobby()
    {
        Game = BusyRun.Headless(LobbyContext.Name, PlayAMonth);
        foreach (var tab in Enum.GetValues<LobbyTab>().Append(LobbyTab.Home))
        {
            BarController.Instance!.Press(tab);
            for (var i = 0; i < 240; i++)
            {
                // Such a player is greeted by everything at once.
                if (i % 20 == 0) OpenPopups.Current.CloseAll();
                PlayFrame();
            }
        }
        BusyRun.RaiseBanner(PlayFrame);
        while (Saving.IsBusy) PlayFrame();
        if (OpenPopups.Current.IsAnyOpen) throw new InvalidOperationException("a popup covers the lobby");
    }

    internal Game Game { get; }

    /// <summary>Gives the loaded player what a month brings.</summary>
    internal static void PlayAMonth()
    {
        const int Runs = 450, Levels = 200, Workshop = 38;
        var variables = Resolver.Need<IGlobalVariables>();
        variables.SetCommonWorldKeys("W1", $"LVL{Runs}", Runs, save: true);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopDamage.upgradekey, Workshop);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopIncome.upgradekey, Workshop);
        variables.SetCurrency(Currency.Coins, 8420);
        variables.SetCurrency(Currency.Gems, 250);
        variables.SetCurrency(Currency.Keys, 14);
        foreach (var level in Resolver.Need<SimpleLevelManager>().Levels.Take(Levels)) level.Complete();
        var cards = CardsManager.Instance!;
        for (var i = 0; i < cards.configCards.Length; i++) cards.AddCard(i, 20);
        cards.SaveCard();
    }

    /// <summary>Everything up to the graphics card.</summary>
    internal void PlayFrame()
    {
        Game.Step(1 / 60f);
        Game.View.Fill(_painter);
    }

    public void Dispose() => Game.Dispose();
}

/// <summary>Bytes that the mean frame of the lobby allocates, of those in which no text on the screen changes.</summary>
sealed class LobbyGarbage() : Figure("lobby.garbage", "bytes")
{
    const int Frames = 1200;

    VeteranLobby? _lobby;

    protected override double Round()
    {
        _lobby ??= new VeteranLobby();
        var labels = _lobby.Game.Root.AllBelow<Label>(inactive: false);
        var texts = labels.ConvertAll(static label => label.Text);
        var (bytes, quiet) = (0L, 0);
        for (var i = 0; i < Frames; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            _lobby.PlayFrame();
            var made = GC.GetAllocatedBytesForCurrentThread() - before;
            if (!PopupGarbage.HasNews(labels, texts)) (bytes, quiet) = (bytes + made, quiet + 1);
        }
        return quiet > Frames / 2 ? (double)bytes / quiet : throw new InvalidOperationException("the lobby never came to rest");
    }
}

/// <summary>A frame of the lobby as a share of one of the busy run.</summary>
sealed class LobbyCpu() : Figure("lobby.cpu", "ratio")
{
    const int Frames = 1000;

    // Only one game runs at a time.
    protected override double Round()
    {
        double inLobby;
        using (var lobby = new VeteranLobby()) inLobby = Time(Frames, _ => lobby.PlayFrame());
        using var run = new BusyRun();
        return inLobby / Time(Frames, _ => run.PlayFrame());
    }
}

/// <summary>The longest frame from a level to the lobby and into the next level, as a share of a sixtieth of a second.</summary>
sealed class LongestSwitchFrame() : Figure("switch.longest_frame", "ratio")
{
    VeteranLobby? _lobby;

    protected override double Round()
    {
        if (_lobby is null)
        {
            _lobby = new VeteranLobby();
            Play();
        }
        LevelManager.Instance!.PrematureExit();
        for (var i = 0; i < 180; i++) _lobby.PlayFrame();
        Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.Lobby);
        return 60 * Math.Max(Longest(static () => BarWindowController.Instance != null), Play());
    }

    double Play()
    {
        BarWindowController.Instance!.MainMenu.Current.PressPlay();
        return Longest(static () => LevelManager.Instance is { IsActive: true });
    }

    /// <summary>Seconds of the longest frame until something is so, and for half a second after it.</summary>
    double Longest(Func<bool> isThere)
    {
        var (longest, until) = (0.0, DateTime.UtcNow.AddMinutes(1));
        for (var after = 0; after < 30; after += isThere() ? 1 : 0)
        {
            longest = Math.Max(longest, Time(1, _ => _lobby!.PlayFrame()));
            if (DateTime.UtcNow > until) throw new InvalidOperationException("the scene did not change within a minute");
        }
        return longest;
    }
}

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
