using System.Text;
using Spindrift;
using Spindrift.Core;
using Spindrift.Desktop;
using Spindrift.Engine;
using Spindrift.Kit;

// Without --seconds a photograph waits until a scene is loaded and has come to rest.
const double PhotoSeconds = 6;

Terminal.Attach();
if (!Icu.TryLoad()) return Refuse("Spindrift needs the library ICU, and it is missing. Its package is libicu or icu.", Refusal.Failed);
if (args.Contains("--help"))
{
    Options.PrintHelp();
    return 0;
}
if (!Options.TryRead(args, out var options, out var fault)) return Refuse(fault, Refusal.WrongUse);
var profile = options.Server is null ? "Spindrift" : "Spindrift-online";
if (!DataFolder.TryOpen(profile, options.IsThrownAway, out var folder, out fault))
{
    if (options.IsThrownAway || !Summons.Send(DataFolder.PathOf(profile))) return Refuse(fault, Refusal.Failed);
    Notice.Print(fault);        // that copy's window is in front now
    return Refusal.Failed;
}
using var data = folder;
using var log = new ConsoleLog();
var file = new LogFile(data.Path, $"Spindrift {ApplicationHelper.Version}");
Notice.Told += text => file.Write(LogLevel.Error, text);        // the first may come before there is a game
using var window = new DesktopWindow();
using var endings = new Endings(window);
var graphics = new DesktopGraphics(window, Path.Combine(AppContext.BaseDirectory, SheetFile.Name));
using var session = new Session(options, data.Path, log, file, window, graphics);
var loading = new LoadingLoop(window, graphics, () => options.Shot is null && session.IsLoading);

// The game reports the error that ends it, and must not be at work on the other thread meanwhile.
AppDomain.CurrentDomain.UnhandledException += (_, _) => loading.Stop();

// The game is made and begins to load while the window opens, which takes about as long.
var making = Task.Run(session.Make);
loading.Begin(() => session.Begin(making.Result));
window.Open("Spindrift", options.Width, options.Height);
DesktopWindow.ShowIcon(Path.Combine(AppContext.BaseDirectory, "Spindrift.png"));
var game = making.GetAwaiter().GetResult();
window.Show(Palette.SeaMid);
graphics.Prepare();
var hasSaidSo = false;
var loop = new GameLoop(window, game, loading)
{
    Seconds = options.Seconds ?? (options.Shot is null ? null : PhotoSeconds), Shot = options.Shot,
    Until = options.Until is null ? null : HasCome,
    Beat = session.Beat,
};
try
{
    return loop.Run() ? 0 : Refuse($"Could not write {options.Shot}", Refusal.Failed);
}
catch (Refusal refusal)
{
    window.Dispose();       // a message box may wait for the player
    return Refuse(refusal.Message, refusal.Status);
}

bool HasCome()
{
    if (options.Until == "loaded" && !session.IsLoaded) return false;
    if (!hasSaidSo) Console.OpenStandardOutput().Write(Encoding.ASCII.GetBytes($"{options.Until}\n"));
    return hasSaidSo = true;
}

static int Refuse(string line, int status)
{
    Notice.Tell(line);
    return status;
}
