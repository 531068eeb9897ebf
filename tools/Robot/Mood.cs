namespace Spindrift.Tools;

/// <summary>
/// How the robot plays for a while. It leaves some controls alone and dotes on others: one who pressed everything alike would
/// walk out of each run within seconds and never see its end.
/// </summary>
sealed class Mood(Random random)
{
    static readonly float[] s_frames = [1 / 60f, 1 / 60f, 1 / 50f, 1 / 30f, Game.LongestFrame], s_pauses = [0.2f, 1, 1, 3, 12];
    static readonly int[] s_likings = [0, 0, 0, 1, 8];

    readonly Dictionary<string, int> _likings = [];
    readonly float _longestPause = Any(random, s_pauses);

    /// <summary>Seconds.</summary>
    public float Lasts { get; } = 10 + 80 * random.NextSingle();

    /// <summary>Seconds of a drawn frame: machines differ.</summary>
    public float Frame { get; } = Any(random, s_frames);

    /// <summary>Seconds until the next deed. Now and then there are none.</summary>
    public float Pause() => random.Next(6) == 0 ? 0 : _longestPause * random.NextSingle();

    /// <summary>One of the names, by liking; -1 when it likes none.</summary>
    public int Choose(IReadOnlyList<string> names)
    {
        var left = random.Next(names.Sum(Liking));
        for (var i = 0; i < names.Count; i++)
            if ((left -= Liking(names[i])) < 0) return i;
        return -1;
    }

    internal static T Any<T>(Random random, IReadOnlyList<T> things) => things[random.Next(things.Count)];

    int Liking(string name) => _likings.TryGetValue(name, out var liking) ? liking : _likings[name] = Any(random, s_likings);
}
