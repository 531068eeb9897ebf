using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>What most views follow.</summary>
public static class GameFollowing
{
    public static Follower Language(this Follower follower) =>
        follower.Event(static show => Loc.LanguageChanged += show, static show => Loc.LanguageChanged -= show);

    /// <summary>Asks for the amount, since not every change of it is told: purchases go straight to the resources.</summary>
    public static Follower Currency(this Follower follower, string code)
    {
        IGlobalVariables? variables = null;
        return follower.Value(() => (variables ??= Resolver.Need<IGlobalVariables>()).GetCurrency(code));
    }
}
