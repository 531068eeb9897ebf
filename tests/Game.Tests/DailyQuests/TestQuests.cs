using Spindrift.LiveOps;
using Spindrift.Shop;

namespace Spindrift.Tests;

/// <summary>Short ways to the quests of a game that has loaded.</summary>
static class TestQuests
{
    public static DailyQuestsManager Manager => Resolver.Need<DailyQuestsManager>();

    public static DailyQuestDayState Day => Manager.GetCurrentDayState()!;

    public static string[] Ids(this DailyQuestsManager manager) =>
        [.. manager.GetCurrentDayState()!.quests.Select(static q => q.templateId)];

    /// <summary>The day begins with these quests, whatever was drawn.</summary>
    public static void Deal(params string[] ids)
    {
        var quests = Day.quests;
        for (var i = 0; i < quests.Length; i++) quests[i].templateId = $"drawn{i}";
        for (var i = 0; i < ids.Length; i++) Assert.True(Manager.DebugReplaceQuest($"drawn{i}", ids[i]));
    }

    public static void Complete(string id) => Manager.DebugAddQuestProgress(id, int.MaxValue);

    public static void PassDays(int days) => DateTimeProvider.Now = DateTimeProvider.Now.AddDays(days).AddSeconds(1);

    /// <summary>"key=value" for each entry of the payload.</summary>
    public static Dictionary<string, string> Payload(string entries) => entries.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select(static e => e.Split('=')).ToDictionary(static e => e[0], static e => e[1]);

    /// <summary>A second manager over a document of the test's, written with single quotes, that begins without a record.</summary>
    public static DailyQuestsManager Over(string document, string stored = "")
    {
        var prefs = PersistentPrefsManager.Instance!;
        prefs.Set(DailyQuestsManager.STATE_PREFS_KEY, stored);
        var manager = new DailyQuestsManager(new RuntimeServerJsonParameters(StrictJson.ReadObject(document.Replace('\'', '"'))!), prefs,
            new DailyQuestRewardGranter(Resolver.Need<AbstractGEManager>().getModelManager()));
        Assert.False(manager.LoadAsync().MoveNext());
        return manager;
    }
}
