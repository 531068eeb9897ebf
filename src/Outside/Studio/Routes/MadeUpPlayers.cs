namespace Spindrift.Outside;

/// <summary>Computes the players that fill the server's leaderboards from the table's number and the time, so nothing is stored.</summary>
static class MadeUpPlayers
{
    const int Best = 420;

    static readonly string[] s_names =
    [
        "Halyard", "Mirabel", "Tern", "Osric", "Juno", "Little Squall", "Pia", "Anselm", "Keel", "Rosalba",
        "Dunlin", "Yuki", "Bramble", "Cosmo", "Old Salt", "Thandi", "Wrasse", "Emeric", "Noor",
    ];

    static readonly string[] s_portraits =
        ["avOctopus", "avWhale", "avCrab", "avJelly", "avPuffer", "avTurtle", "avShark", "avSeal", "avOtter", "avPuffin", "avGull"];

    /// <summary>The server's time. "ahead" in the shared part "clock" moves it forward, in seconds.</summary>
    internal static DateTime Now(Players players) => DateTime.UtcNow.AddSeconds((int?)players.Shared("clock")["ahead"] ?? 0);

    internal static string Written(DateTime time) =>
        time.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>The players with their scores so far. The final ones range from two runs' worth of rings to twenty.</summary>
    /// <param name="passed">The part of the table's time that has passed, from 0 to 1.</param>
    internal static List<(string Name, string Photo, int Score)> Of(int table, double passed)
    {
        var dice = new Random(table);
        var order = Enumerable.Range(0, s_names.Length).ToArray();
        dice.Shuffle(order);
        return [.. order.Select((who, rank) => (s_names[who], s_portraits[who % s_portraits.Length], Score(rank)))];

        int Score(int rank) =>
            (int)(Best * Math.Pow(0.88, rank) * (0.25 + 0.75 * Math.Pow(Math.Clamp(passed, 0, 1), 0.6 + dice.NextDouble())));
    }
}
