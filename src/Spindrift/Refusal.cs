namespace Spindrift;

/// <summary>Keeps the game from starting.</summary>
/// <param name="line">What the player is told.</param>
/// <param name="status">The exit status of the program.</param>
sealed class Refusal(string line, int status) : Exception(line)
{
    internal const int Failed = 1, WrongUse = 2;

    internal int Status { get; } = status;
}
