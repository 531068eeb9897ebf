using Spindrift.Core;
using Spindrift.Dormant;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.LiveOps;

namespace Spindrift.Tools;

/// <summary>
/// Shows how far daily quests get with a given number of runs a day. One career is played and its events are recorded; then they are sent
/// again, day by day, to the game's own quests. The player takes both gifts, and neither rerolls nor watches ads.
/// </summary>
public static class QuestDays
{
    const int Runs = 60, Days = 120;

    public static int Print()
    {
        var runs = Record();
        Console.WriteLine($"The mean of {Days} days, made of the first {Runs} runs of a career\n");
        Tables.Row("runs a day", "quests", "chest 1 %", "chest 2 %", "chest 3 %", "coins", "keys", "gems", "exp");
        foreach (var perDay in (int[])[1, 2, 4, 6, 8, 10]) Tables.Row($"{perDay}", Play(runs, perDay));
        return 0;
    }

    /// <summary>The events of each run, with those of the lobby behind it.</summary>
    static List<List<DailyQuestEvent>> Record()
    {
        using var career = new Career(Player.WithLobby, seed: 1);
        List<List<DailyQuestEvent>> runs = [];
        Resolver.Need<VornelEventBus>().Sent += (name, payload) => runs[^1].Add(new(name, null, payload));
        while (runs.Count < Runs)
        {
            runs.Add([]);
            _ = career.Play() ?? throw new TimeoutException($"Run {runs.Count} has no end");
        }
        return runs;
    }

    static string[] Play(List<List<DailyQuestEvent>> runs, int perDay)
    {
        using var career = new Career(Player.WithLobby, seed: perDay);
        var quests = Resolver.Need<DailyQuestsManager>();
        var feed = new DailyQuestFeed(quests, Resolver.Need<IPrefs>());
        var (chests, paid, done) = (new int[quests.Config.Thresholds.Count], new Dictionary<string, double>(), 0.0);
        for (var day = 0; day < Days; day++)
        {
            DateTimeProvider.Now = NextReset.Midnight.Next.AddHours(12);
            quests.ClaimLoginCalendar();
            if (quests.ClaimDailyPickup(doubledByAd: false)) feed.Hear(GameplayEvents.ShopFreePickupClaimed, null);
            for (var run = 0; run < perDay; run++)
                foreach (var told in runs[(day * perDay + run) % runs.Count]) feed.Hear(told.EventType, told.Payload);
            done += quests.GetCurrentDayState()!.quests.Count(quest => quests.ClaimQuestReward(quest.templateId, Note));
            for (var i = 0; i < chests.Length; i++)
                if (quests.ClaimThreshold(quests.Config.Thresholds[i].Id, Note)) chests[i]++;
        }
        string[] goods = [Currency.Coins, Currency.Keys, Currency.Gems, Meta.ExperienceController.RESOURCE_NAME];
        return
        [
            $"{done / Days:0.0}", .. chests.Select(static opened => $"{100 * opened / Days}"),
            .. goods.Select(code => $"{paid.GetValueOrDefault(code) / Days:0}"),
        ];

        void Note(BuyResult result)
        {
            foreach (var (code, amount) in result.affectedResources!) paid[code] = paid.GetValueOrDefault(code) + amount;
        }
    }
}
