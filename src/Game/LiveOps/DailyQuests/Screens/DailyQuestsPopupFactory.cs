namespace Spindrift.LiveOps;

public enum DailyQuestPopups
{
    Main = 0,
    Details = 1,
    ChestReward = 2,
    Reroll = 3,
    Unlocked = 4,
    Complete = 5,
}

/// <summary>Opens the windows of the daily quests in the lobby, and keeps what they were opened for until they have loaded.</summary>
public sealed class DailyQuestsPopupFactory : AssetBundleUIWindowFactory<DailyQuestPopups>
{
    /// <summary>Names in the order of <see cref="DailyQuestPopups"/>.</summary>
    static readonly string[] s_names = ["Main", "Details", "ChestReward", "Reroll", "Unlocked", "Complete"];

    public DailyQuestsPopupFactory()
    {
        for (var kind = 0; kind < s_names.Length; kind++) this[(DailyQuestPopups)kind] = LinkOf(kind);
    }

    /// <summary>The lobby's factory; null outside the lobby and in a game without daily quests.</summary>
    public static DailyQuestsPopupFactory? Current => S.DI<DailyQuestsPopupFactory>();

    public string PendingTemplateId { get; private set; } = "";

    public int PendingThresholdId { get; private set; }

    /// <summary>Whether the main window should open on its rewards tab. The window clears it.</summary>
    public bool PendingShowRewards { get; set; }

    /// <summary>The reward icon in the row of the quest just claimed. Cleared by the code that animates the goods from it.</summary>
    public SceneObject? PendingRewardIconOrigin { get; set; }

    /// <summary>Opens the main window on the tab last used.</summary>
    public static void ShowMain() => Current?.ShowWindow(DailyQuestPopups.Main);

    public void ShowRewards()
    {
        PendingShowRewards = true;
        ShowWindow(DailyQuestPopups.Main);
    }

    public void ShowDetails(string templateId) => ShowQuest(DailyQuestPopups.Details, templateId);

    public void ShowQuestComplete(string templateId) => ShowQuest(DailyQuestPopups.Complete, templateId);

    public void ShowReroll(string templateId) => ShowQuest(DailyQuestPopups.Reroll, templateId);

    public void ShowChestReward(int thresholdId)
    {
        PendingThresholdId = thresholdId;
        ShowWindow(DailyQuestPopups.ChestReward);
    }

    internal static void Declare()
    {
        for (var i = 0; i < s_names.Length; i++)
        {
            var kind = (DailyQuestPopups)i;
            WindowsList.Add(LinkOf(i), () => Make(kind));
        }
    }

    static UIDisplayWindow Make(DailyQuestPopups kind) => kind switch
    {
        DailyQuestPopups.Main => new DailyQuestsScreen(),
        DailyQuestPopups.Details => new DailyQuestsDetailsScreen(),
        DailyQuestPopups.ChestReward => new DailyQuestsChestRewardScreen(),
        DailyQuestPopups.Reroll => new DailyQuestsRerollScreen(),
        DailyQuestPopups.Unlocked => new DailyQuestsUnlockedScreen(),
        _ => new DailyQuestsCompleteScreen(),
    };

    static PathAndBundleNamePair LinkOf(int kind) => Bundled.Link(Bundled.Lobby, "DailyQuests" + s_names[kind]);

    void ShowQuest(DailyQuestPopups kind, string templateId)
    {
        PendingTemplateId = templateId;
        ShowWindow(kind);
    }
}
