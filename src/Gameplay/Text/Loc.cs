namespace Spindrift.Gameplay;

/// <summary>Text by key in the player's language; the key itself while no language service is there.</summary>
public static class Loc
{
    static ILocalization? Service => Resolver.Find<ILocalization>();

    /// <summary>Kept by the service that is registered at that moment; without one a subscription is forgotten.</summary>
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
