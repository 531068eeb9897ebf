namespace Spindrift.Gameplay;

/// <summary>The codes under which currencies are kept.</summary>
public static class Currency
{
    /// <summary>Money of the current run only.</summary>
    public const string Cash = "SOF1";

    public const string Coins = "SOF2";

    public const string Gems = "HAR1";

    public const string Keys = "UNI1";
}
