namespace Spindrift.Tools;

/// <summary>One way to play a mode.</summary>
/// <param name="Play">Plays once, beginning in the lobby of a career that is thrown away afterwards, and notes what came of it.</param>
public sealed record ModeTrial(string Name, Action<Career, Tally> Play)
{
    /// <summary>The place at which the player watches ads, and how many.</summary>
    public (string Placement, int Count) Ads { get; init; } = ("", 0);

    /// <summary>Finds a fault in all notes after the given number of campaign runs; null when there is none.</summary>
    public Func<Tally, int, string?>? Judge { get; init; }
}
