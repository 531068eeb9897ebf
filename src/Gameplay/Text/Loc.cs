namespace Spindrift.Gameplay;

/// <summary>Texts by key in the player's language. Without a language service the key itself is returned.</summary>
public static class Loc
{
    static ILocalization? Service => Resolver.Find<ILocalization>();

    /// <summary>Subscribes to the language service that is registered at that moment. Without one the subscription is lost.</summary>
    public static event Action LanguageChanged
    {
        add
        {
            if (Service is { } service) service.LanguageChanged += value;
        }
        remove
        {
            if (Service is { } service) service.LanguageChanged -= value;
        }
    }

    public static string Get(string key) => Service?.Get(key) ?? key;

    public static string Format(string key, params object[] args) => Service is { } service ? service.Format(key, args) : key;
}
