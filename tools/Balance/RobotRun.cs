using System.Diagnostics;
using System.Globalization;
using Spindrift.App;
using Spindrift.Engine;

namespace Spindrift.Tools;

/// <summary>Lets the robot play, and prints the results.</summary>
static class RobotRun
{
    const int Found = 1, WrongUse = 2;

    /// <summary>
    /// The distance between the seeds of players. Larger than their number, so that another player does not change the months of the
    /// others.
    /// </summary>
    const int SeedsApart = 4;

    /// <summary>The players of a month, by their seeds: in each test cohort, and one against the server.</summary>
    static readonly Func<int, Playthrough>[] s_players =
    [
        // Never pays, never signs in, and is hard to please.
        static seed => new(seed) { Shuns = ["Checkout", "SignInPanel", "Star4", "Star5", "NeverAsk"] },

        // Runs the first race in one night, and leaves its prize lying.
        static seed => new(seed) { Cohort = 2, LongEvening = 4, Shuns = ["SkyRaceMainPopup", "GameExitPopup"] },

        // Is easy to please, says so whenever the game asks, and reads all rules.
        static seed => new(seed) { Cohort = 3, Seeks = ["Star5", "Rate", "Info"] },
        static seed => new(seed) { IsOnline = true },

        // Goes on in every dungeon and takes no second chance, and so sees how things are lost.
        static seed => new(seed) { Shuns = ["ReviveWindow", "RewardedButton"], Seeks = ["StartButton", "StartStageButton"] },
    ];

    /// <returns>The status of the program.</returns>
    public static int Run(string[] options)
    {
        var (days, hours, seed, only, scene) = (30, 0.0, 1, 0, (string?)null);
        for (var i = 0; i < options.Length; i += 2)
        {
            var value = options.ElementAtOrDefault(i + 1);
            var isRead = options[i] switch
            {
                "--days" => int.TryParse(value, CultureInfo.InvariantCulture, out days) && days is > 0 and <= 10_000,
                "--player" => int.TryParse(value, CultureInfo.InvariantCulture, out only) && only > 0 && only <= s_players.Length,
                "--hours" => double.TryParse(value, CultureInfo.InvariantCulture, out hours) && hours is > 0 and <= 1e5,
                "--seed" => int.TryParse(value, CultureInfo.InvariantCulture, out seed),
                "--scene" => (scene = value ?? "") != "",
                _ => false,
            };
            if (!isRead)
                return Refuse($"Options of --robot: --seed N, and --days N, --player 1..{s_players.Length} or --hours N, --scene NAME");
        }
        if (hours == 0 && scene is null) return PlayMonth(days, seed, only);
        var (usual, scenes) = Usual(static app => (app.Scene, Game.Current.Scenes.Names.Order().ToList()));
        if (!scenes.Contains(scene ??= usual)) return Refuse($"No scene is named \"{scene}\"; there are {string.Join(", ", scenes)}");
        if (hours == 0) hours = 1;
        var playthrough = new Playthrough(seed)
        {
            App = () => Playthrough.Connected(new SpindriftApp { Scene = scene, AsksForConsent = scene == usual, ShowsTutorials = true }),
        };
        var again = FormattableString.Invariant($"--hours {hours} --seed {seed} --scene {scene}");
        return Play($"seed {seed}", playthrough, () => playthrough.Play(TimeSpan.FromHours(hours)), again) ? 0 : Found;
    }

    static int PlayMonth(int days, int seed, int only)
    {
        var players = s_players.Index().Where(player => only == 0 || player.Index + 1 == only)
            .Select(player => (Number: player.Index + 1, Playthrough: player.Item(seed * SeedsApart + player.Index))).ToList();
        var outcomes = players.ConvertAll(player => Task.Factory.StartNew(
            () => Play(
                $"player {player.Number}", player.Playthrough, () => player.Playthrough.PlayDays(days),
                $"--days {days} --seed {seed} --player {player.Number}"),
            TaskCreationOptions.LongRunning));
        var isSound = Task.WhenAll(outcomes).Result.All(static wentWell => wentWell);
        var missed = Screens.All.Except(players.SelectMany(static player => player.Playthrough.Diary.Reached)).Order().ToList();
        if (missed.Count > 0) Console.WriteLine($"Never reached: {string.Join(", ", missed)}");
        Console.WriteLine($"{Screens.All.Count - missed.Count} of {Screens.All.Count} screens reached");
        return isSound ? 0 : Found;
    }

    /// <summary>Plays and prints the result. Returns false after a finding.</summary>
    static bool Play(string who, Playthrough playthrough, Func<Finding?> play, string again)
    {
        var watch = Stopwatch.StartNew();
        var (finding, diary) = (play(), playthrough.Diary);
        if (finding != null) Console.Error.WriteLine($"{who}: {finding}\nAgain: ./balance --robot {again}");
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"{who}: {diary.Seconds / 3600:0.##} hours, {diary.Launches} launches, {diary.Runs} runs, {diary.Presses} presses on "
            + $"{diary.Pressed.Count} controls, {diary.Windows.Count} windows, "
            + $"{diary.Seconds / watch.Elapsed.TotalSeconds:0} times as fast as life: {(finding is null ? "no" : "a")} finding"));
        return finding is null;
    }

    /// <summary>Returns a value of an application that has not begun.</summary>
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
