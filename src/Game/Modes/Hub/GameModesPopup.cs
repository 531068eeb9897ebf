/*
 * Shows the modes as rows that are built once and sorted each time the page opens. Update drives
 * it: an empty _rows means that the page has just been enabled, so Open sorts, refreshes and
 * animates the rows, and later frames call Refresh at every RefreshInterval. Disable empties _rows
 * again, which makes the next showing start with Open.
 */
using Spindrift.Lobby;

namespace Spindrift.Modes;

/// <summary>The page of the Modes tab, with a row for each unlocked mode in the order of unlocking.</summary>
public sealed class GameModesPopup : Component, IBackButtonReceiver
{
    public const float RefreshInterval = 0.5f;

    const float CascadeStep = 0.06f;

    readonly GameModeRow[] _blueprintOrder = [new InfiniteModeRow(), new TimeAttackModeRow(), new DuelModeRow(), new DungeonModeRow()];
    GameModeRow[] _rows = [];
    double _nextRefresh;
    bool _wasMarked;

    /// <summary>All rows from the top, including hidden ones.</summary>
    public IReadOnlyList<GameModeRow> Rows => _rows;

    public static void Close() => BarController.Instance?.PressBar_MainMenu();

    bool IBackButtonReceiver.BackButtonReceive()
    {
        Close();
        return true;
    }

    internal static SceneObject Build()
    {
        var page = new GameModesPopup();
        return page.In(Box.Fill(),
            Fonts.Display(104, Palette.White).Lifted().Says().Shrinks(56).At(60, 10, 960, 130).Key("modes_title"),
            new Column { Spacing = 36, Pack = Pack.Start }.At(0, 162, Screen.CanvasWidth, 1400,
                [.. page._blueprintOrder.Select(static row => row.Build())]));
    }

    protected override void Enable() => BackKey.Add(this);

    protected override void Disable()
    {
        BackKey.Remove(this);
        _rows = [];
    }

    protected override void Update()
    {
        if (_rows.Length == 0) Open();
        else if (Time.UnscaledNow >= _nextRefresh) Refresh();
    }

    void Open()
    {
        // A mode's runs can come from its loaded config, so the order is worked out at each
        // opening. The sort is stable: modes with equal runs keep their order in _blueprintOrder.
        _rows = [.. _blueprintOrder.OrderBy(static row => row.UnlockRuns)];
        Refresh();
        foreach (var (i, row) in _rows.Index())
        {
            row.Object.SiblingIndex = i;
            // Needs the Refresh above, which decides whether a row is on. Hidden rows still count
            // in the index, so the fourth row waits 0.18 even if one above it is hidden.
            if (row.IsOn) row.Object.PopIn(i * CascadeStep);
        }
    }

    void Refresh()
    {
        _nextRefresh = Time.UnscaledNow + RefreshInterval;
        var isMarked = false;
        foreach (var row in _rows)
        {
            row.Refresh();
            // A hidden row keeps its last mark, because its Refresh returns early, so only rows
            // that are on may count.
            isMarked |= row.IsOn && row.notification.Text != "";
        }
        // The bar is asked to check its marks only when the combined mark changes, not at each
        // refresh.
        if (isMarked != _wasMarked) BarWindowController.Instance?.CheckCanUpgrade();
        _wasMarked = isMarked;
    }
}
