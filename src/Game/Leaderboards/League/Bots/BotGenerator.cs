/*
 * Picks the week's personas and gives each a state with a group, a drift rate and starting points.
 * GeneratePersonas chooses who plays, and GenerateStates then places them around the player's seed
 * score. ConvertRealPlayers is the other way in: it makes personas and states together from
 * fetched rows. In both, the position in the list decides the group through StateAt, so the order
 * of the list matters.
 */
namespace Spindrift.Leaderboards;

/// <summary>Chooses the bots of a week and their starting points.</summary>
public static class BotGenerator
{
    public const string FormerRealBotIdPrefix = "real_";

    static readonly string[] s_fallbackNames =
    [
        "Alex", "Maria", "Ivan", "Sofia", "Luca", "Duzo", "Noah", "Olivia", "James", "Ava", "Ethan", "Isabella", "Mason", "Mia", "Logan",
        "Amelia", "Lucas", "Harper", "Oliver", "Evelyn", "Aiden", "Abigail", "Carter", "Emily", "Jackson", "Elizabeth", "Sebastian",
        "Sofia", "Jack", "Avery",
    ];

    /// <summary>
    /// Keeps the first bots of last week's list, so that the player meets the same rivals again, and draws the rest anew.
    /// </summary>
    public static List<BotPersona> GeneratePersonas(
        IReadOnlyList<BotPersona>? pool, int count, IReadOnlyList<BotPersona>? existing, float rotationPercent)
    {
        existing ??= [];
        // With 20 bots last week and a rotation of 0.25, the first 15 stay. The count asked for is
        // the upper limit.
        var chosen = existing.Take(Math.Min(count, (int)MathF.Round((1 - rotationPercent) * existing.Count))).ToList();
        // Kept bots are left out by id, so none is drawn twice. Those rotated out stay in the draw
        // and may return. The new list also means that shuffling leaves the pool's own order
        // alone.
        var others = (pool ?? []).Where(persona => !chosen.Exists(kept => kept.botId == persona.botId)).ToList();
        ShuffleList(others);
        // If the pool is too small, the loop below fills the gap with fallback personas, numbered
        // by their place in the list.
        chosen.AddRange(others.Take(count - chosen.Count));
        while (chosen.Count < count) chosen.Add(CreateFallbackPersona(chosen.Count));
        return chosen;
    }

    public static BotPersona CreateFallbackPersona(int index)
    {
        // Index 0 gives "Alex". After the 30 names a round number is added, so index 31 gives
        // "Maria 1".
        var (round, place) = Math.DivRem(index, s_fallbackNames.Length);
        return new() { botId = $"bot_fallback_{index}", name = round > 0 ? $"{s_fallbackNames[place]} {round}" : s_fallbackNames[place] };
    }

    public static List<BotState> GenerateStates(IReadOnlyList<BotPersona> personas, float playerSeedRp, LeaderboardConfig config)
    {
        var now = LeaderboardCycleManager.GetUtcNow();
        List<BotState> states = [];
        foreach (var persona in personas)
        {
            var bot = StateAt(states.Count, persona, now, config);
            // Only leaders have a ceiling here, a multiple of the seed score, so that they do not
            // start out of sight.
            var rp = bot.group switch
            {
                BotGroup.Leaders =>
                    Math.Min(Around(config.LeaderRpMinPercent, config.LeaderRpMaxPercent), config.LeaderCeilingMult * playerSeedRp),
                BotGroup.Neighbors => Around(config.NeighborRpMinPercent, config.NeighborRpMaxPercent),
                _ => Around(config.FollowerRpMinPercent, config.FollowerRpMaxPercent),
            };
            bot.currentRp = (int)Math.Max(0, rp);
            states.Add(bot);
        }
        return states;

        // The limits are fractions of the seed score: with a seed of 1000, a draw of -0.1 gives
        // 900 and one of 0.2 gives 1200.
        float Around(float least, float most) => playerSeedRp * (1 + Game.Current.Random.Range(least, most));
    }

    /// <summary>Turns real players into bots that continue from their last fetched scores.</summary>
    public static void ConvertRealPlayers(IEnumerable<RealPlayerEntry> realEntries, long fetchedTs, LeaderboardConfig config,
        out List<BotPersona> personas, out List<BotState> states)
    {
        // Without a fetch time the bots start from now. Otherwise their first drift would count
        // the hours since time zero.
        if (fetchedTs < 1) fetchedTs = LeaderboardCycleManager.GetUtcNow();
        (personas, states) = ([], []);
        // Best first, because the position decides the group: the top scorers become the leaders.
        // The player's own row is left out.
        var best = realEntries.Where(static real => !real.isCurrentPlayer).OrderByDescending(static real => real.score);
        foreach (var real in best.Take(config.LeaderboardWindowSize))
        {
            var persona = new BotPersona
            {
                botId = FormerRealBotIdPrefix + real.playerId, name = real.displayName != "" ? real.displayName : "Player",
                avatar = config.GetRandomAvatarName() ?? "",
            };
            // Dated to the fetch, so the first drift also covers the time that has passed since
            // then.
            var bot = StateAt(states.Count, persona, fetchedTs, config);
            bot.currentRp = LeaderboardSortSystem.ClampToRp(real.score);
            personas.Add(persona);
            states.Add(bot);
        }
    }

    public static void ShuffleList<T>(IList<T> list) => VNRandom.ShuffleList(list);

    /// <summary>
    /// With 3 leaders and 5 neighbors, positions 0 to 2 lead, 3 to 7 are neighbors and the rest
    /// follow. Adding the position to the tie-breaker gives bots created together different values.
    /// </summary>
    static BotState StateAt(int position, BotPersona persona, long since, LeaderboardConfig config)
    {
        var (group, rate) = position < config.LeadersCount ? (BotGroup.Leaders, config.LeaderDriftRatePerHour)
            : position < config.LeadersCount + config.NeighborsCount ? (BotGroup.Neighbors, config.NeighborDriftRatePerHour)
            : (BotGroup.Followers, config.FollowerDriftRatePerHour);
        return new() { botId = persona.botId, group = group, driftRate = rate, lastUpdateTs = since, tieBreakerTs = since + position };
    }
}
