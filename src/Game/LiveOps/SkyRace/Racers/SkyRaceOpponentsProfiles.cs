using Spindrift.Leaderboards;
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>The names and portraits of the bots, drawn once for each race and stored until it ends.</summary>
public sealed class SkyRaceOpponentsProfiles
{
    internal const string opponentsAvatarsKey = "skyRaceOpponentsAvatars", opponentsNamesKey = "skyRaceOpponentsNames";

    /// <summary>Null while no race uses the profiles.</summary>
    PersistentPrefsManager? prefsManager;

    int maxUsersCount;

    /// <summary>Names of the league's bots that are short enough to fit below a balloon.</summary>
    static IEnumerable<string> opponentsNames => BotCast.Names.Where(static name => name.Length <= 7);

    /// <summary>All that a bot may wear, without the player's own.</summary>
    static IEnumerable<string> Avatars => Resolver.Find<UserAvatarContainer>() is { } avatars
        ? avatars.GetFilteredAvatarNames(excludeLocked: true, excludeNotCommon: true).Where(name => name != avatars.CurrentAvatarName)
        : [];

    public void Init(PersistentPrefsManager prefsManager, int count) => (this.prefsManager, maxUsersCount) = (prefsManager, count);

    public string[] LoadOpponentsNames() =>
        LoadOpponentsData(opponentsNamesKey) ?? CreateOpponentsData([.. opponentsNames], opponentsNamesKey, canRepeat: false);

    public string[] LoadOpponentsAvatars() =>
        LoadOpponentsData(opponentsAvatarsKey) ?? CreateOpponentsData([.. Avatars], opponentsAvatarsKey, canRepeat: true);

    public void ClearProfiles()
    {
        prefsManager?.Set(opponentsNamesKey, "");
        prefsManager?.Set(opponentsAvatarsKey, "");
    }

    public void CleanUp()
    {
        ClearProfiles();
        prefsManager = null;
    }

    string[]? LoadOpponentsData(string key) =>
        prefsManager!.Get(key) is { Length: > 0 } stored ? Padded(stored.Split(',').TakeWhile(static entry => entry != "")) : null;

    string[] CreateOpponentsData(List<string> pool, string key, bool canRepeat)
    {
        List<string> picked = [];
        while (picked.Count < maxUsersCount && pool.Count > 0)
        {
            picked.Add(pool[Dice.Range(0, pool.Count)]);
            if (!canRepeat) pool.Remove(picked[^1]);
        }
        prefsManager!.Set(key, string.Concat(picked.Select(static entry => entry + ",")));
        return Padded(picked);
    }

    string[] Padded(IEnumerable<string> entries) => [.. entries.Concat(Enumerable.Repeat("", maxUsersCount)).Take(maxUsersCount)];
}
