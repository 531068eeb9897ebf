namespace Spindrift.Core;

/// <summary>Some rows of a table.</summary>
/// <param name="PlayerScore">Null when the player has none in this span.</param>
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

    /// <summary>The player and their friends.</summary>
    Social,
}
