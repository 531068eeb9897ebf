using System.Globalization;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Sends the events of a run. Payloads are often the same from hit to hit, so the last one of each kind is kept and sent again.
/// </summary>
static class RunEvents
{
    public const string Cash = "Cash", Coins = "Coins", Experience = "EXP";

    /// <summary>Payloads of "boost_used".</summary>
    public static readonly IReadOnlyDictionary<string, string> Freeze = Boost("Freeze"), Shockwave = Boost("Shockwave");

    sealed class Kept
    {
        public readonly Dictionary<string, (long Amount, IReadOnlyDictionary<string, string> Payload)> Earned = [];
    }

    public static void Send(string name, IReadOnlyDictionary<string, string>? payload = null) =>
        Guarded.On(Resolver.Find<IEventBus>(), (name, payload), static (bus, e) => bus.Send(e.name, e.payload));

    /// <summary>Sends "currency_earned" for <see cref="Cash"/>, <see cref="Coins"/> or <see cref="Experience"/>.</summary>
    public static void Earned(string currency, long amount)
    {
        var earned = Game.Shared<Kept>().Earned;
        if (!earned.TryGetValue(currency, out var last) || last.Amount != amount)
        {
            last = (amount, new Dictionary<string, string> { ["currencyType"] = currency, ["amount"] = Text(amount) }.AsReadOnly());
            earned[currency] = last;
        }
        Send(GameplayEvents.CurrencyEarned, last.Payload);
    }

    public static Dictionary<string, string> RunResult(int stageReached, int coinsEarned, int expEarned) => new()
    {
        ["stageReached"] = Text(stageReached),
        ["ringsDestroyed"] = Text(stageReached),
        ["coinsEarned"] = Text(coinsEarned),
        ["expEarned"] = Text(expEarned),
    };

    static IReadOnlyDictionary<string, string> Boost(string type) => new Dictionary<string, string> { ["boostType"] = type }.AsReadOnly();

    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
