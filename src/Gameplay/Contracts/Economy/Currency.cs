namespace Spindrift.Gameplay;

/// <summary>The codes of the currencies.</summary>
public static class Currency
{
    /// <summary>Cash, which exists only during a run.</summary>
    public const string Cash = "SOF1";

    public const string Coins = "SOF2";

    public const string Gems = "HAR1";

    public const string Keys = "UNI1";
}
