using System.Diagnostics;
using System.Globalization;
using Spindrift.App;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Tools;

/// <summary>Lets the robot play, and says in a line how it went.</summary>
static class RobotRun
{
    const int Found = 1, WrongUse = 2;

    /// <returns>The status of the program.</returns>
    public static int Run(string[] options)
    {
        var (hours, seed, scene) = (1.0, 1, Usual(static app => app.Scene));
        for (var i = 0; i < options.Length; i += 2)
        {
            var value = options.ElementAtOrDefault(i + 1);
            var isRead = options[i] switch
            {
                "--hours" => double.TryParse(value, CultureInfo.InvariantCulture, out hours) && hours is > 0 and <= 1e5,
                "--seed" => int.TryParse(value, CultureInfo.InvariantCulture, out seed),
                "--scene" => (scene = value ?? "") != "",
                _ => false,
            };
            if (!isRead) return Refuse("Options of --robot: --hours N, --seed N, --scene NAME");
        }
        var scenes = Usual(static _ => Game.Current.Scenes.Names.Order().ToList());
        if (!scenes.Contains(scene)) return Refuse($"No scene is named \"{scene}\"; there are {string.Join(", ", scenes)}");
        return Play(hours, seed, scene);
    }

    static int Play(double hours, int seed, string scene)
    {
        var (runs, usual) = (0, Usual(static app => app.Scene));
        var playthrough = new Playthrough(seed)
        {
            App = () =>
            {
                LevelManager.OnLevelConstructionAction += () => runs++;
                return Playthrough.Connected(new SpindriftApp { Scene = scene, AsksForConsent = scene == usual, ShowsTutorials = true });
            },
        };
        var watch = Stopwatch.StartNew();
        var finding = playthrough.Play(TimeSpan.FromHours(hours));
        var diary = playthrough.Diary;
        if (finding != null)
        {
            Console.Error.WriteLine(finding);
            Console.Error.WriteLine(FormattableString.Invariant($"Again: ./balance --robot --hours {hours} --seed {seed} --scene {scene}"));
        }
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"seed {seed}: {diary.Seconds / 3600:0.##} hours, {diary.Launches} launches, {runs} runs, {diary.Presses} presses on "
            + $"{diary.Pressed.Count} controls, {diary.Scenes.Count} scenes, {diary.Windows.Count} windows, "
            + $"{diary.Seconds / watch.Elapsed.TotalSeconds:0} times as fast as life: {(finding is null ? "no" : "a")} finding"));
        return finding is null ? 0 : Found;
    }

    /// <summary>Asks an application that has not begun.</summary>
    static T Usual<T>(Func<SpindriftApp, T> ask)
    {
        using var game = new Game();
        return ask(new SpindriftApp());
    }

    static int Refuse(string line)
    {
        Console.Error.WriteLine(line);
        return WrongUse;
    }
}
