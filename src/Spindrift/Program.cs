using System.Runtime.InteropServices;
using Spindrift;
using Spindrift.App;
using Spindrift.Desktop;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Outside;

const int Failed = 1, WrongUse = 2;

if (!Options.TryRead(args, out var options, out var fault)) return Refuse(fault);

using var window = new DesktopWindow();
var sheet = new Sheet();
var log = new ConsoleLog();
using var speakers = new DesktopSpeakers();
// A photograph shows the game as a new player finds it.
using var data = options.Shot is null ? DataFolder.Of("Spindrift") : DataFolder.Temporary();
var devices = new Devices
{
    Window = window,
    Graphics = new DesktopGraphics(window, sheet),
    Input = new DesktopInput(window),
    Speakers = speakers,
    Storage = new FileStorage(data.Path),
    Machine = new DesktopMachine(data.Path),
    WallClock = TimeProvider.System,
    Log = log,
    Sheet = sheet,
};
using var game = new Game(devices, options.Seed);
SpindriftApp.Register(game.Scenes);
game.BeforeFirstScene += static () => SpindriftApp.Connect<IRewardedManager>(new HouseAds());
var scene = options.Scene ?? SpindriftApp.FirstScene;
if (!game.Scenes.Knows(scene)) return Refuse($"no scene is named \"{scene}\"; there are {string.Join(", ", game.Scenes.Names.Order())}");

// The first scene is made while the window opens, which takes longer.
var pictures = Path.Combine(AppContext.BaseDirectory, SheetFile.Name);
var reading = Task.Run(() => SheetFile.ReadPixels(pictures, sheet));
var beginning = Task.Run(() =>
{
    SheetFile.ReadTable(pictures, sheet);
    game.Begin(scene);
});
window.Open("Spindrift", options.Width, options.Height);
Task.WaitAll(reading, beginning);
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
var done = new GameLoop(window, game) { Seconds = options.Seconds, Shot = options.Shot }.Run();
if (!done) Console.Error.WriteLine($"Could not write {options.Shot}");
return done ? 0 : Failed;

void Close(PosixSignalContext signal)
{
    signal.Cancel = true;
    window.Close();
}

static int Refuse(string line)
{
    Console.Error.WriteLine(line);
    return WrongUse;
}
