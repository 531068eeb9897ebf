namespace Spindrift.Tools;

/// <summary>A fault that a robot has found, with everything needed to reproduce it.</summary>
public sealed record Finding(string What, int Seed, Diary Diary)
{
    public override string ToString() =>
        $"{string.Join("\n  ", [What.TrimEnd(), .. Diary.Flaws])}\n"
        + $"Seed {Seed}, after {Diary.Time} of play, in launch {Diary.Launches}. What the robot did last:\n  "
        + string.Join("\n  ", Diary.LastDeeds);
}
