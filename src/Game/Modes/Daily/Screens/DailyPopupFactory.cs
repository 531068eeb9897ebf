namespace Spindrift.Modes;

public enum InfiniteTab
{
    /// <summary>The way into a run, with the day's table below it.</summary>
    Play = 0,
    Day = 1,
    Week = 2,
}

/// <summary>The windows that every daily mode has in the lobby.</summary>
public interface IDailyPopups
{
    /// <summary>The tab on which the window opens.</summary>
    InfiniteTab PendingTab { get; }

    void ShowMain(InfiniteTab tab);

    /// <param name="shown">Called with the popup, or with null if it cannot be opened.</param>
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
