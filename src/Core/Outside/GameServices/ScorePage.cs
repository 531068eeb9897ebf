namespace Spindrift.Core;

/// <summary>Some rows of a table.</summary>
/// <param name="PlayerScore">The player's own row; null without a score in this span.</param>
public sealed record ScorePage(bool IsValid, string Status, IReadOnlyList<ScoreRow> Rows, ScoreRow? PlayerScore);

public sealed record ScoreRow(string UserId, long Value, int Rank);

public sealed record ScoreQuery(string TableId, ScoreStart Start, int Rows, ScoreCollection Collection, ScoreSpan Span);

public enum ScoreStart
{
    TopScores,
    PlayerCentered,
}

public enum ScoreCollection
{
    Public,

    /// <summary>Only the player and their friends.</summary>
    Social,
}
