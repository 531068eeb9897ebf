using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Framework;

namespace Spindrift.Outside;

/// <summary>
/// Computes the other players of a leaderboard. They depend only on table, period and row, so they are the same after a restart.
/// </summary>
static class HouseRivals
{
    const string IdPrefix = "house_";

    /// <summary>
    /// The places by which a player's days differ. If they differed more, almost everyone would have a top score by the end of a week.
    /// </summary>
    const int Form = 40;

    /// <summary>
    /// Enough for the longest table. None of them is also used for a bot of the game, since both appear in the same table.
    /// </summary>
    static readonly string[] s_names =
    [
        "Moonjelly", "Tidecaller", "Kelp Queen", "Ringrunner", "Salty Sam", "Mako", "Deep Dora", "Narwhal", "Pebble", "Undertow",
        "Coralie", "Wavelet", "Sir Squid", "Minnow", "Nautilus", "Sandpiper", "Breaker", "Pearl", "Riptide", "Lanternfish",
        "Seafoam", "Anchovy", "Starboard", "Hermit", "Albatross", "Plankton", "Manta", "Skipper Jo", "Beluga", "Whirlpool", "Limpet",
        "Barracuda", "Jetsam", "Flotsam", "Foghorn", "Squall", "Ripple", "Eddy", "Cormorant", "Guillemot", "Kittiwake", "Petrel",
        "Hardtack", "Bowline", "Halyard", "Topsail", "Spinnaker", "Mizzen", "Bilge Rat", "Deckhand", "First Mate", "Stowaway",
        "Lucky Lou", "Captain Nell", "Admiral Oat", "Old Salt", "Sea Legs", "High Tide", "Shoal", "Sandbar", "Tidepool", "Dune",
        "Driftglass", "Abalone", "Cockle", "Mussel Mary", "Periwinkle", "Whelk", "Conch", "Scallop", "Oyster", "Cuttlefish",
        "Little Kraken", "Leviathan", "Mermaid Meg", "Triton", "Nereid", "Siren", "Dolphin Dee", "Porpoise", "Orca", "Humpback", "Walrus",
        "Sea Lion", "Stingray", "Seahorse", "Pipefish", "Clownfish", "Angelfish", "Sunfish", "Swordfish", "Haddock", "Halibut", "Turbot",
        "Herring", "Mackerel", "Sardine", "Sprat", "Krill Bill", "Shrimpy", "Lobster Lars", "Crabby Pat", "Surge", "Maelstrom",
        "Backwash", "Headwind", "Tailwind", "Trade Wind", "Compass Rose", "Sextant", "Polaris", "Starfish", "Moonrise", "Saltwick",
        "Lagoona", "Atoll", "Fathom", "Anchor Ann", "Rowlock", "Sea Biscuit", "Bluefin", "Tern", "Gannet", "Rockhopper", "Urchin",
        "Sea Pickle", "Harbour Hal",
    ];

    /// <summary>The best score of each player in the current period.</summary>
    internal static List<(string Id, long Score)> BestsNow(string tableId, HouseTable table, ScoreSpan span) =>
    [
        .. table.PartsNow(span).SelectMany(part => Scores(tableId, table, part.Start, part.Progress))
            .GroupBy(static row => row.Id, static row => row.Score, static (id, scores) => (id, scores.Max())),
    ];

    internal static ServiceUser? Find(string id)
    {
        if (!id.StartsWith(IdPrefix, StringComparison.Ordinal) || !ushort.TryParse(id[IdPrefix.Length..], out var number)) return null;
        var (round, place) = Math.DivRem((int)number, s_names.Length);
        var name = round == 0 ? s_names[place] : $"{s_names[place]} {round + 1}";
        return new(id, name, HousePortraits.AddressOf(SeaPortraits.ForRival(SeaPortraits.Names[number % SeaPortraits.Names.Count])));
    }

    static List<(string Id, long Score)> Scores(string tableId, HouseTable table, long spanStart, double progress)
    {
        var (week, dice) = (DiceOf(tableId, ScoreSpan.Weekly.StartAt(spanStart)), DiceOf(tableId, spanStart));
        var (first, step) = (week.Next(s_names.Length), week.Next(1, s_names.Length));      // the number of names is prime, so none repeats
        var players = Enumerable.Range(0, table.Players).OrderBy(player => player + dice.NextDouble() * Form).ToList();
        List<(string, long)> scores = [];
        for (var row = 0; row < table.Players; row++)
        {
            var standing = Math.Clamp((row + (dice.NextDouble() - 0.5) * 0.8) / Math.Max(1, table.Players - 1), 0, 1);
            var atEnd = table.Least * Math.Pow((double)table.Most / table.Least, standing);

            // Each player plays several times in a period, at hours of their own.
            var sittings = dice.Next(10, 29);
            var played = Math.Min(1, Math.Floor(progress * sittings + dice.NextDouble()) / sittings);
            var player = players[row];
            var number = (first + player * step) % s_names.Length + player / s_names.Length * s_names.Length;
            scores.Add((IdPrefix + number, (long)(atEnd * double.Lerp(table.ShareAtStart, 1, played))));
        }
        return scores;
    }

    static SeededRandom DiceOf(string tableId, long start) =>
        new(tableId.Aggregate((int)(start / 3600), static (seed, letter) => (seed * 31 + letter) & 0xFFFFFF));
}
