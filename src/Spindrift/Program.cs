using System.Runtime;
using Spindrift;
using Spindrift.App;
using Spindrift.Core;
using Spindrift.Desktop;
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Lobby;
using Spindrift.Outside;

const int Failed = 1, WrongUse = 2;

// Without --seconds a photograph waits until a scene is loaded and has come to rest.
const double PhotoSeconds = 6;

Terminal.Attach();
if (args.Contains("--help"))
{
    Options.PrintHelp();
    return 0;
}
if (!Options.TryRead(args, out var options, out var fault)) return Refuse(fault);
// A screenshot shows the game as a new player sees it, and a chosen scene must not change the player's save.
var isThrownAway = options.Shot != null || options.Scene != null;
var profile = options.Server is null ? "Spindrift" : "Spindrift-online";
if (!DataFolder.TryOpen(profile, isThrownAway, out var folder, out fault))
{
    if (isThrownAway || !Summons.Send(DataFolder.PathOf(profile))) return Refuse(fault, Failed);
    Notice.Print(fault);        // that copy's window is in front now
    return Failed;
}
using var data = folder;
if (!isThrownAway)
{
    // The runtime records which methods a start has to compile, and next time compiles them on another core while the window opens.
    ProfileOptimization.SetProfileRoot(data.Path);
    ProfileOptimization.StartProfile("start.cache");
}

using var log = new ConsoleLog();
using var window = new DesktopWindow();
using var endings = new Endings(window);
var sheet = new Sheet();
var graphics = new DesktopGraphics(window, sheet);
using var speakers = new CardSpeakers(SoundCards.Open);
using var studio = options.Server is { } speed ? new LocalStudio(data.Path, speed) : null;
var devices = new Devices
{
    Window = window,
    Graphics = graphics,
    Input = new DesktopInput(window),
    Speakers = speakers,
    Storage = new FileStorage(data.Path),
    Databases = new DesktopDatabases(),
    Machine = new DesktopMachine(data.Path),
    Network = studio?.Network ?? new NoNetwork(),
    WallClock = TimeProvider.System,
    Log = log,
    Sheet = sheet,
};
using var game = new Game(devices, options.Seed);
using var strays = Strays.GoTo(game);
if (options.Mode is { } mode) CustomBuildSettings.Instance.DebugModelSettings = mode;
CustomBuildSettings.Instance.writeInDebug = CustomBuildSettings.Instance.writeInDebugWithoutLogs = true;
if (!isThrownAway && !LogFeature.IsWanted) KeepLog();
studio?.Join();
var scene = options.Scene ?? LobbyContext.Name;
var summons = new Summons(data.Path);
var hasPlayer = !isThrownAway && options.Seconds is null;
var reminders = new HouseNotifications(options.Notification) { Banner = DesktopBanners.Show, Headline = window.ShowInTitle };
var app = new SpindriftApp { Scene = scene, AsksForConsent = hasPlayer, ShowsTutorials = hasPlayer }
    .Connect<IConsentPlatform>(new HouseConsent())
    .Connect<IEventCollector>(new EventsFile())
    .Connect<IPageViewer>(new HousePages())
    .Connect<IAppLinks>(new OpeningLink(options.Link))
    .Connect<IAttribution>(new HouseAttribution())
    .Connect<IStoreReview>(new HouseReview())
    .Connect<INotificationService>(reminders)
    .Connect<IAdNetwork>(new HouseAds())
    .Connect<IGameServicesClient>(new HouseGames())
    .Connect<IPurchasingPackage>(HouseStore.Open(CurrencyIcons.Of))
    .Connect<IFirebaseInstallations>(new HouseInstallations())
    .Connect<IFirebaseRemoteConfig>(new StudioRemoteConfig());
if (!game.Scenes.Knows(scene)) return Refuse($"no scene is named \"{scene}\"; there are {string.Join(", ", game.Scenes.Names.Order())}");

// The sheet is unpacked while the window opens.
var pictures = Path.Combine(AppContext.BaseDirectory, SheetFile.Name);
var unpacking = Task.Run(() => SheetFile.TryRead(pictures, sheet));
window.Open("Spindrift", options.Width, options.Height, isRemembered: !isThrownAway);
DesktopWindow.ShowIcon(Path.Combine(AppContext.BaseDirectory, "Spindrift.png"));
if (unpacking.Result is { } damage) return Refuse(damage, Failed);
graphics.Prepare();
app.Begin();
var loop = new GameLoop(window, game)
{
    Seconds = options.Seconds ?? (options.Shot is null ? null : PhotoSeconds), Shot = options.Shot,
    Until = options.UntilLoaded ? () => app.Loading.IsFinished : null,
    IsLoading = () => app.IsLoading,
    Beat = isLookedAt =>
    {
        reminders.Beat(isLookedAt);
        summons.Answer();
    },
};
return loop.Run() ? 0 : Refuse($"Could not write {options.Shot}", Failed);

// In the modes for developers the game itself writes the whole log, under the same name.
void KeepLog()
{
    var file = new LogFile(data.Path, $"Spindrift {ApplicationHelper.Version}");
    log.KeepIn(file);
    AppDomain.CurrentDomain.UnhandledException += (_, _) =>
    {
        log.Dispose();      // the game has logged the error before this
        Notice.Tell($"Spindrift has ended because of an error. {file.Path} says which.");
    };
}

static int Refuse(string line, int status = WrongUse)
{
    Notice.Tell(line);
    return status;
}
