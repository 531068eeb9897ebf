namespace Spindrift.Modes;

public enum InfiniteTab
{
    /// <summary>Shows the day's table too.</summary>
    Play = 0,
    Day = 1,
    Week = 2,
}

/// <summary>The windows that every daily mode has in the lobby.</summary>
public interface IDailyPopups
{
    /// <summary>What the window opens on.</summary>
    InfiniteTab PendingTab { get; }

    void ShowMain(InfiniteTab tab);

    /// <param name="shown">Gets the popup, or null when it cannot be had.</param>
    void ShowSummary(Action<UIDisplayWindow?>? shown = null);
}

public abstract class DailyPopupFactory<TWindow>(TWindow main, TWindow summary) : AssetBundleUIWindowFactory<TWindow>, IDailyPopups
    where TWindow : struct, Enum
{
    public InfiniteTab PendingTab { get; set; }

    public void ShowMain(InfiniteTab tab)
    {
        PendingTab = tab;
        ShowWindow(main);
    }

    public void ShowSummary(Action<UIDisplayWindow?>? shown = null) => ShowWindow(summary, shown);
}
