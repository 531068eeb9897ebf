namespace Spindrift.Reports;

/// <summary>What the static hubs of features are made of: listeners by the type of the news, kept with the running game.</summary>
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
