using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>
/// The player's account at the stand-in for game services. It is not part of the save, and is written at once, as a server would.
/// </summary>
sealed class HouseAccount
{
    const string FileName = "house_games.json";

    readonly IStorage _storage = Game.Current.Devices.Storage;
    Book _book = new();

    internal HouseAccount()
    {
        try
        {
            if (_storage.Read(FileName) is { } text) _book = RecordJson.Read<Book>(text) ?? throw new FormatException("No book");
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FileName} cannot be read: {e.Message}");
        }
    }

    /// <summary>The player's name; empty until they have signed in.</summary>
    internal string Name => _book.name;

    internal string Portrait => _book.portrait;

    internal void Open(string name, string portrait) => TryWrite(new Book { name = name, portrait = portrait, scores = _book.scores });

    internal long? Best(string table, ScoreSpan span, long start) =>
        _book.scores.Find(score => (score.table, score.span, score.start) == (table, span, start))?.value;

    /// <summary>Adds a score to a table. Scores of past periods are deleted.</summary>
    internal bool TryReport(string tableId, HouseTable table, long value)
    {
        var scores = _book.scores.FindAll(score => score.table != tableId);
        foreach (var span in Enum.GetValues<ScoreSpan>())
        {
            var start = table.SpanNow(span).Start;
            var best = Math.Max(value, Best(tableId, span, start) ?? value);
            scores.Add(new Score { table = tableId, span = span, start = start, value = best });
        }
        return TryWrite(new Book { name = Name, portrait = Portrait, scores = scores });
    }

    bool TryWrite(Book book)
    {
        if (!_storage.TryWriteBook(FileName, book)) return false;
        _book = book;
        return true;
    }

    sealed class Book
    {
        public string name = "", portrait = "";
        public List<Score> scores = [];
    }

    sealed class Score
    {
        public string table = "";
        public ScoreSpan span;
        public long start, value;
    }
}
