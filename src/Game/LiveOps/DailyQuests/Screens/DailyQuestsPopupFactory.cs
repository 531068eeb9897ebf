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
    static readonly (DailyQuestPopups Kind, Func<UIDisplayWindow> Make)[] s_windows =
    [
        (DailyQuestPopups.Main, static () => new DailyQuestsScreen()),
        (DailyQuestPopups.Details, static () => new DailyQuestsDetailsScreen()),
        (DailyQuestPopups.ChestReward, static () => new DailyQuestsChestRewardScreen()),
        (DailyQuestPopups.Reroll, static () => new DailyQuestsRerollScreen()),
        (DailyQuestPopups.Unlocked, static () => new DailyQuestsUnlockedScreen()),
        (DailyQuestPopups.Complete, static () => new DailyQuestsCompleteScreen()),
    ];

    public DailyQuestsPopupFactory()
    {
        foreach (var (kind, _) in s_windows) this[kind] = LinkOf(kind);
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
        foreach (var (kind, make) in s_windows) WindowsList.Add(LinkOf(kind), make);
    }

    static PathAndBundleNamePair LinkOf(DailyQuestPopups kind) => Bundled.Link(Bundled.Lobby, $"DailyQuests{kind}");

    void ShowQuest(DailyQuestPopups kind, string templateId)
    {
        PendingTemplateId = templateId;
        ShowWindow(kind);
    }
}
