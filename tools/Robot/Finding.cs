namespace Spindrift.Tools;

/// <summary>What a robot has run into, with all that it takes to get there again.</summary>
public sealed record Finding(string What, int Seed, Diary Diary)
{
    public override string ToString() =>
        $"{What.TrimEnd()}\nSeed {Seed}, after {Diary.Time} of play, in launch {Diary.Launches}. What the robot did last:\n  "
        + string.Join("\n  ", Diary.LastDeeds);
}
