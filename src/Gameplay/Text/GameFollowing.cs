using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Common values for views to follow.</summary>
public static class GameFollowing
{
    public static Follower Language(this Follower follower) =>
        follower.Event(static show => Loc.LanguageChanged += show, static show => Loc.LanguageChanged -= show);

    /// <summary>
    /// Follows the amount of a currency. It is checked every frame, since not every change raises an event: purchases change it directly.
    /// </summary>
    public static Follower Currency(this Follower follower, string code)
    {
        IGlobalVariables? variables = null;
        return follower.Value(() => (variables ??= Resolver.Need<IGlobalVariables>()).GetCurrency(code));
    }
}
