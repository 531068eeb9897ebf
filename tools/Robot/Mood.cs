namespace Spindrift.Tools;

/// <summary>
/// How the robot plays for a while. One who pressed everything alike would walk out of each run within seconds, never see its end,
/// and never come to what a month of runs unlocks.
/// </summary>
sealed class Mood
{
    const string Back = "the back key";

    /// <summary>Seconds that a window takes to open: the curious wait to see what a press has led to.</summary>
    const float Settling = 0.5f;

    /// <summary>The liking for controls that only lead on, such as a way out.</summary>
    const double Weary = 0.01;

    static readonly float[] s_frames = [1 / 60f, 1 / 60f, 1 / 50f, 1 / 30f, Game.LongestFrame], s_pauses = [0.2f, 1, 1, 3, 12];
    static readonly int[] s_likings = [0, 0, 0, 1, 8];

    readonly Dictionary<string, int> _likings = [];
    readonly Random _random;
    readonly Temper _temper;
    readonly float _longestPause;

    public Mood(Random random, bool isKeen = false)
    {
        _random = random;
        _temper = isKeen ? Temper.Keen : Any(random, Enum.GetValues<Temper>());
        _longestPause = _temper == Temper.Wayward ? Any(random, s_pauses) : 1.5f;
        Lasts = (10 + 80 * random.NextSingle()) * (_temper == Temper.Wayward ? 1 : 3);
        Frame = Any(random, s_frames);
    }

    enum Temper
    {
        /// <summary>Leaves some controls alone and dotes on others.</summary>
        Wayward,

        /// <summary>Prefers controls that it has pressed least, and those that lead there.</summary>
        Curious,

        /// <summary>Prefers highlighted controls, and plays a run to its end.</summary>
        Keen,
    }

    /// <summary>The length of the mood in seconds.</summary>
    public float Lasts { get; }

    /// <summary>Seconds per frame, which differ as they do between machines.</summary>
    public float Frame { get; }

    /// <summary>Seconds until the next action.</summary>
    public float Pause() => _temper == Temper.Curious ? Settling + _longestPause * _random.NextSingle() / 2
        : _random.Next(6) == 0 ? 0
        : _longestPause * _random.NextSingle();

    /// <summary>Whether to wait instead of acting: mostly so where there is only a way out, as in a search or before a countdown.</summary>
    public bool Bides(List<Target> targets) =>
        _temper != Temper.Wayward && targets is [{ IsLit: false }] && _random.Next(3) > 0;

    /// <summary>The index of the chosen target; their count stands for the back key, and -1 for none.</summary>
    public int Choose(List<Target> targets, Curiosity curiosity)
    {
        var isInRun = Game.Current.Scenes.Active == Level.InGameContext.Name;
        var isBuying = isInRun && targets.Exists(static target => target.IsUpgrade);
        List<double> likings = [.. targets.Select(Liking), _temper == Temper.Wayward ? Whim(Back) : isBuying ? 0 : Weary];
        var left = _random.NextDouble() * likings.Sum();
        return likings.FindIndex(liking => (left -= liking) < 0);

        double Liking(Target target) => _temper switch
        {
            Temper.Wayward => Whim(target.Path),
            _ when isBuying && !target.IsLit => 0,
            Temper.Curious => target.IsLit ? 2 * curiosity.Appeal(target) + Weary : curiosity.Appeal(target),
            _ => target.IsLit ? 1 + 2 * curiosity.Appeal(target) : 0.03 + curiosity.Appeal(target) / 4,
        };
    }

    internal static T Any<T>(Random random, IReadOnlyList<T> things) => things[random.Next(things.Count)];

    int Whim(string name) => _likings.TryGetValue(name, out var liking) ? liking : _likings[name] = Any(_random, s_likings);
}
