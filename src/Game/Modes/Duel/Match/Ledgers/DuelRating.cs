namespace Spindrift.Modes;

/// <summary>
/// The player's Elo rating. A difference of <see cref="PointsPerStrengthDecade"/> stands for a tenfold difference in damage per hit.
/// </summary>
public static class DuelRating
{
    public const int Start = 1000, PointsPerStrengthDecade = 400;
    public const float MinStrength = 0.5f, MaxStrength = 2;
    const int ProvisionalMatches = 10, ProvisionalK = 40, MasterThreshold = 2400, MasterK = 10, DefaultK = 20;
    const string RatingKey = "duel_rating", MatchesKey = "duel_rating_matches";

    public static int Current => Prefs?.GetInt(RatingKey, Start) ?? Start;

    public static int Matches => Prefs?.GetInt(MatchesKey, 0) ?? 0;

    static IPrefs? Prefs => Resolver.Find<IPrefs>();

    /// <summary>The largest possible change by one duel.</summary>
    public static int KFactor(int rating, int matches) =>
        matches < ProvisionalMatches ? ProvisionalK : rating <= MasterThreshold ? DefaultK : MasterK;

    /// <summary>The expected probability of winning.</summary>
    public static double Expected(int rating, int opponentRating) => 1 / (1 + Odds(rating, opponentRating));

    /// <summary>Updates the rating after a duel; returns the change.</summary>
    public static int RecordMatch(bool won, int opponentRating)
    {
        if (Prefs is not { } prefs) return 0;
        var (rating, matches) = (Current, Matches);
        var change = (int)Math.Round(KFactor(rating, matches) * ((won ? 1 : 0) - Expected(rating, opponentRating)));
        prefs.SetInt(RatingKey, rating + change);
        prefs.SetInt(MatchesKey, matches + 1);
        return change;
    }

    /// <param name="strength">Relative to the player: 1 for equal damage per hit.</param>
    public static int ForBot(float strength) =>
        Current + (int)Math.Round(PointsPerStrengthDecade * Math.Log10(Math.Clamp(strength, MinStrength, MaxStrength)));

    public static float StrengthFor(int opponentRating) => (float)Math.Clamp(Odds(Current, opponentRating), MinStrength, MaxStrength);

    static double Odds(int rating, int opponentRating) => Math.Pow(10, ((double)opponentRating - rating) / PointsPerStrengthDecade);
}
