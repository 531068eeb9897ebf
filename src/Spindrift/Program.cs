using System.Runtime;
using System.Runtime.InteropServices;
using Spindrift;
using Spindrift.App;
using Spindrift.Core;
using Spindrift.Desktop;
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Lobby;
using Spindrift.Outside;

const int Failed = 1, WrongUse = 2;

if (!Options.TryRead(args, out var options, out var fault)) return Refuse(fault);
// A photograph shows the game as a new player finds it, and a chosen scene leaves the player's own save alone.
var isThrownAway = options.Shot != null || options.Scene != null;
var profile = options.Server is null ? "Spindrift" : "Spindrift-online";
if (!DataFolder.TryOpen(profile, isThrownAway, out var folder, out fault)) return Refuse(fault, Failed);
using var data = folder;
if (!isThrownAway)
{
    // The runtime notes what a start has to compile, and next time does that on another core while the window opens.
    ProfileOptimization.SetProfileRoot(data.Path);
    ProfileOptimization.StartProfile("start.cache");
}

using var window = new DesktopWindow();
var sheet = new Sheet();
var graphics = new DesktopGraphics(window, sheet);
var log = new ConsoleLog();
using var speakers = new DesktopSpeakers();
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
studio?.Join();
var scene = options.Scene ?? LobbyContext.Name;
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
    Seconds = options.Seconds, Shot = options.Shot, Until = options.UntilLoaded ? () => app.Loading.IsFinished : null,
    IsLoading = () => app.IsLoading,
    Beat = reminders.Beat,
};
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
var done = loop.Run();
if (!done) Console.Error.WriteLine($"Could not write {options.Shot}");
return done ? 0 : Failed;

void Close(PosixSignalContext signal)
{
    signal.Cancel = true;
    window.Close();
}

static int Refuse(string line, int status = WrongUse)
{
    Console.Error.WriteLine(line);
    return status;
}
