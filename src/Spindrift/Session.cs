/*
 * Joins the game to the desktop and to everything outside it. Make builds the devices and the game
 * and hands the game back; Begin takes that game, enters it, connects the outside services to the
 * app and starts the app at the chosen scene. Make has to come first, because Begin relies on the
 * studio it may have made, and the loading flags can be read only once Begin has made the app.
 * Beat then serves the reminders and the summons, and Dispose takes down what Make built.
 */
using Spindrift.App;
using Spindrift.Core;
using Spindrift.Desktop;
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Lobby;
using Spindrift.Outside;

namespace Spindrift;

/// <summary>
/// The game with its devices and everything outside it. It can be made on any thread, in two steps, while the window opens on the main one.
/// </summary>
sealed class Session(Options options, string folder, ConsoleLog log, LogFile file, DesktopWindow window, DesktopGraphics graphics)
    : IDisposable
{
    readonly Summons _summons = new(folder);
    readonly HouseNotifications _reminders = new(options.Notification) { Banner = DesktopBanners.Show, Headline = window.ShowInTitle };
    CardSpeakers? _speakers;
    LocalStudio? _studio;
    Strays? _strays;
    Game? _game;
    SpindriftApp? _app;

    internal bool IsLoading => _app!.IsLoading;

    internal bool IsLoaded => _app!.Loading.IsFinished;

    /// <summary>Makes the game, and reads where the window was last.</summary>
    internal Game Make()
    {
        // Without a server speed there is no studio: the game gets NoNetwork below, and the later
        // calls on the empty field do nothing.
        if (options.Server is { } speed) _studio = new LocalStudio(folder, speed);
        _speakers = new CardSpeakers(SoundCards.Open);
        // Storage and the game share this one clock.
        var clock = new DesktopClock(folder);
        _game = new Game(
            new Devices
            {
                Window = window,
                Graphics = graphics,
                Input = new DesktopInput(window),
                Speakers = _speakers,
                Storage = new FileStorage(folder, clock),
                Databases = new DesktopDatabases(),
                Machine = new DesktopMachine(folder),
                Network = _studio?.Network ?? new NoNetwork(),
                WallClock = clock,
                Log = log,
                Sheet = graphics.Sheet,
            },
            options.Seed);
        _strays = Strays.GoTo(_game);
        if (options.Mode is { } mode) CustomBuildSettings.Instance.DebugModelSettings = mode;
        CustomBuildSettings.Instance.writeInDebug = CustomBuildSettings.Instance.writeInDebugWithoutLogs = true;
        // In the modes for developers the game itself writes the whole log, under the same name.
        if (!options.IsThrownAway && !LogFeature.IsWanted) KeepLog();
        if (!options.IsThrownAway) window.Recall();
        return _game;
    }

    /// <summary>Connects everything outside with the game and shows the loading screen.</summary>
    internal Game Begin(Game game)
    {
        game.Enter();
        _studio?.Join();
        var scene = options.Scene ?? LobbyContext.Name;
        // A run that is thrown away, or that has Seconds or Until set, counts as one without a
        // player, so it is neither asked for consent nor shown tutorials.
        var hasPlayer = !options.IsThrownAway && options is { Seconds: null, Until: null };
        _app = new SpindriftApp { Scene = scene, AsksForConsent = hasPlayer, ShowsTutorials = hasPlayer }
            .Connect<IConsentPlatform>(new HouseConsent())
            .Connect<IEventCollector>(new EventsFile())
            .Connect<IPageViewer>(new HousePages())
            .Connect<IAppLinks>(new OpeningLink(options.Link))
            .Connect<IAttribution>(new HouseAttribution())
            .Connect<IStoreReview>(new HouseReview())
            .Connect<INotificationService>(_reminders)
            .Connect<IAdNetwork>(new HouseAds())
            .Connect<IGameServicesClient>(new HouseGames())
            .Connect<IPurchasingPackage>(HouseStore.Open(CurrencyIcons.Of))
            .Connect<IFirebaseInstallations>(new HouseInstallations())
            .Connect<IFirebaseRemoteConfig>(new StudioRemoteConfig());
        // An unknown scene is refused before the app begins, with the known names in order, so
        // that the player can correct the option.
        if (!game.Scenes.Knows(scene))
        {
            var names = string.Join(", ", game.Scenes.Names.Order());
            throw new Refusal($"no scene is named \"{scene}\"; there are {names}", Refusal.WrongUse);
        }
        if (graphics.Damage is { } damage) throw new Refusal(damage, Refusal.Failed);
        _app.Begin();
        return game;
    }

    internal void Beat(bool isLookedAt)
    {
        _reminders.Beat(isLookedAt);
        _summons.Answer();
    }

    public void Dispose()
    {
        // The game goes before the studio and the speakers, because it was built on their network
        // and sound. The null checks let this run even if Make stopped halfway.
        _strays?.Dispose();
        _game?.Dispose();
        _studio?.Dispose();
        _speakers?.Dispose();
    }

    void KeepLog()
    {
        log.KeepIn(file);
        // This reaches errors on other threads too, and the log is disposed before the player is
        // sent to its file.
        AppDomain.CurrentDomain.UnhandledException += (_, _) =>
        {
            log.Dispose();      // the game has logged the error before this
            Notice.Tell($"Spindrift has ended because of an error. {file.Path} says which.");
        };
    }
}
