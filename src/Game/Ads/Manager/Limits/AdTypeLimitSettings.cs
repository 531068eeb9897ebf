namespace Spindrift.Ads;

/// <summary>
/// The limits of one type of ads. Each is a number, or a list by day or session since the install whose last entry repeats.
/// </summary>
public sealed class AdTypeLimitSettings(GameParametersCollection block)
{
    public const int NoCap = int.MaxValue;

    readonly int[] _dayLimits = ParseArray(block, "day"), _sessionLimits = ParseArray(block, "session");

    public int GetDayLimit(int days) => At(_dayLimits, days);

    public int GetSessionLimit(int session) => At(_sessionLimits, session);

    static int At(int[] caps, int index) => caps.Length == 0 ? NoCap : caps[Math.Clamp(index, 0, caps.Length - 1)];

    static int[] ParseArray(GameParametersCollection block, string key) => block[key] switch
    {
        var missing when missing == GameParametersCollection.empty => [],
        { Count: 0 } single => [single.AsInt(0)],
        var list => [.. list.Items().Select(static cap => cap.AsInt(0))],
    };
}
