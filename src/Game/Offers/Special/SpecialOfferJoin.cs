using static Spindrift.Framework.RecordJoin;
using static Spindrift.Offers.SpecialOfferUserData;

namespace Spindrift.Offers;

/// <summary>Combines the states of a special offer from two devices.</summary>
static class SpecialOfferJoin
{
    const string Mask = "*" + BOUGHT_PRODUCTS_MASK_KEY, Started = "*" + TIMER_STARTED_TIMESTAMP_KEY,
        CooldownStarted = "*" + COOLDOWN_STARTED_TIMESTAMP_KEY, CooldownEnded = "*" + COOLDOWN_ENDED_TIMESTAMP_KEY;

    public static readonly RecordJoin[] All =
        [new([Mask, Started, CooldownStarted, CooldownEnded], Join), Later("*" + LAST_OPENED_TIMESTAMP_KEY)];

    /// <summary>
    /// Keeps the later showing. Within the same showing the purchases of both devices are kept. Each device starts a showing by itself;
    /// starts before the first cooldown belong to the same one.
    /// </summary>
    static void Join(RecordVersion mine, RecordVersion theirs, DateTime utcNow)
    {
        var (own, other) = (Read(mine, default), Read(theirs, Read(mine, default)));
        var order = Stamp.OfUnix(other.Started, utcNow).CompareTo(Stamp.OfUnix(own.Started, utcNow));
        var (later, earlier) = order > 0 ? (other, own) : (own, other);
        if (earlier.Started > 0 && earlier.Cooldown > 0 && later.Started >= earlier.Cooldown)
        {
            // A showing starts without purchases. The other device has only recorded this if it was a change, so 0 is the default.
            if (order > 0) Write(mine, other with { Mask = theirs.Number(Mask) ?? 0 });
            return;
        }
        var first = own.Cooldown > 0 && (other.Cooldown <= 0 || own.Cooldown <= other.Cooldown) ? own : other;
        Write(mine, first with { Mask = own.Mask | other.Mask, Started = earlier.Started > 0 ? earlier.Started : later.Started });
    }

    static Showing Read(RecordVersion version, Showing otherwise) => new(
        version.Number(Mask) ?? otherwise.Mask, version.Number(Started) ?? otherwise.Started,
        version.Number(CooldownStarted) ?? otherwise.Cooldown, version.Number(CooldownEnded) ?? otherwise.End);

    static void Write(RecordVersion version, Showing showing)
    {
        Set(Mask, showing.Mask);
        Set(Started, showing.Started);
        Set(CooldownStarted, showing.Cooldown);
        Set(CooldownEnded, showing.End);

        void Set(string preference, int number)
        {
            if ((version.Number(preference) ?? 0) != number) version.Set(preference, number);
        }
    }

    /// <param name="Cooldown">When the cooldown starts and the showing ends; 0 for an offer that is shown only once.</param>
    readonly record struct Showing(int Mask, int Started, int Cooldown, int End);
}
