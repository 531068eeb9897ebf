namespace Spindrift.Reports;

/// <summary>Listeners by type of message, stored in the running game. Used by features that have static events.</summary>
static class TypedNews
{
    sealed class Listeners<T>
    {
        public Action<T>? All;
    }

    internal static void Add<T>(Action<T> listener) => Game.Shared<Listeners<T>>().All += listener;

    internal static void Remove<T>(Action<T> listener) => Game.Shared<Listeners<T>>().All -= listener;

    internal static void Tell<T>(T news) => Events.Tell(Game.Shared<Listeners<T>>().All, news);
}
