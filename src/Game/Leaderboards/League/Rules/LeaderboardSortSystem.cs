namespace Spindrift.Leaderboards;

/// <summary>Builds the table. Real players get rows first, then former real players, then the best bots.</summary>
public static class LeaderboardSortSystem
{
    public static List<LeaderboardEntry> BuildSortedEntries(PlayerLeaderboardSaveData data, string playerName, Sprite? playerFlag,
        Sprite? playerAvatar, LeaderboardConfig config, IReadOnlyList<RealPlayerEntry>? realEntries,
        IReadOnlyList<RealPlayerEntry>? formerRealAvatarSource)
    {
        var window = config.LeaderboardWindowSize;
        List<LeaderboardEntry> rows = [];
        foreach (var real in realEntries ?? [])
            if (!real.isCurrentPlayer && rows.Count < window) rows.Add(RowOf(real));

        var formerReal = BuildBotEntries(data.formerRealBots, data.formerRealPersonas, config);
        formerReal.RemoveAll(former => rows.Exists(live => BotGenerator.FormerRealBotIdPrefix + live.botId == former.botId));
        ApplyRealAvatars(formerReal, formerRealAvatarSource);
        FillUp(formerReal);
        FillUp(BuildBotEntries(data.localWindowBots, data.localWindowPersonas, config));

        rows.Add(new LeaderboardEntry
        {
            isPlayer = true, displayName = playerName, currentRp = data.playerRp, tieBreakerTs = data.playerTieBreakerTs,
            Flag = () => playerFlag, Avatar = () => playerAvatar,
        });
        rows.Sort(CompareEntries);
        for (var i = 0; i < rows.Count; i++) rows[i].rank = i + 1;
        return rows;

        void FillUp(List<LeaderboardEntry> candidates)
        {
            candidates.Sort(CompareEntries);
            rows.AddRange(candidates.Take(window - rows.Count));
        }
    }

    public static List<LeaderboardEntry> BuildBotEntries(List<BotState> states, List<BotPersona> personas, LeaderboardConfig config) =>
        states.ConvertAll(bot =>
        {
            var row = new LeaderboardEntry
            {
                botId = bot.botId, displayName = bot.botId, currentRp = bot.currentRp, tieBreakerTs = bot.tieBreakerTs,
            };
            if (personas.FindLast(known => known.botId == bot.botId) is not { } persona) return row;
            (row.displayName, row.isVip) = (persona.name, persona.isVip);
            row.Avatar = () => config.GetAvatarSprite(persona.avatar);
            row.Flag = () => config.GetFlagSprite(persona.countryFlag);
            row.Loadout = () => new ShowcaseLoadoutView(persona.showcaseLoadout, config);
            return row;
        });

    /// <summary>Gives former real players their own pictures. Where one is missing, the assigned creature stays.</summary>
    public static void ApplyRealAvatars(List<LeaderboardEntry> formerReal, IReadOnlyList<RealPlayerEntry>? source)
    {
        foreach (var row in formerReal)
        {
            if (source?.LastOrDefault(real => BotGenerator.FormerRealBotIdPrefix + real.playerId == row.botId) is not { } real) continue;
            var given = row.Avatar;
            row.Avatar = () => real.Portrait ?? given?.Invoke();
        }
    }

    /// <summary>Orders by points, highest first; on a tie, whoever reached them earlier.</summary>
    public static int CompareEntries(LeaderboardEntry a, LeaderboardEntry b) =>
        a.currentRp != b.currentRp ? b.currentRp.CompareTo(a.currentRp)
        : a.tieBreakerTs != b.tieBreakerTs ? a.tieBreakerTs.CompareTo(b.tieBreakerTs)
        : string.CompareOrdinal(a.botId, b.botId);

    public static int ClampToRp(long score) => (int)Math.Clamp(score, 0, int.MaxValue);

    public static LeaderboardEntry? FindPlayerEntry(IReadOnlyList<LeaderboardEntry> entries) => Beside(entries, 0);

    public static LeaderboardEntry? FindNearestUpperBot(IReadOnlyList<LeaderboardEntry> entries) => Beside(entries, -1);

    public static LeaderboardEntry? FindNearestLowerBot(IReadOnlyList<LeaderboardEntry> entries) => Beside(entries, 1);

    static LeaderboardEntry? Beside(IReadOnlyList<LeaderboardEntry> entries, int step)
    {
        for (var i = 0; i < entries.Count; i++)
            if (entries[i].isPlayer) return entries.ElementAtOrDefault(i + step);
        return null;
    }

    static LeaderboardEntry RowOf(RealPlayerEntry real) => new()
    {
        botId = real.playerId, isRealPlayer = true, displayName = real.displayName != "" ? real.displayName : Loc.Get("player"),
        avatarUrl = real.avatarUrl, currentRp = ClampToRp(real.score), Avatar = () => real.Portrait,
    };
}
