/*
 * Shows the daily quests and the login rewards as two pages of one window, of which one is active
 * at a time. Layout builds both pages, Wake ties the list and the red dots to the manager's
 * events, and opening the window refreshes the list and picks the tab. Changes to the day or the
 * config rebuild the list through Refresh, while progress on a single quest updates just its row,
 * and only while the window is open.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>The main window: the day's quests under the bar of their points, and on a second tab the calendar and the pickup.</summary>
public sealed class DailyQuestsScreen : UIDisplayWindow, IWindowBackHandler
{
    const float RowsTop = 764, RowGap = 22, PopStep = 0.04f;

    static readonly Tones s_unlit = Tones.Neutral with { Text = Palette.Foam };

    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    readonly PointsBar _points = new();
    readonly Rows<DailyQuestInstance> _rows = new(static _ => new QuestView().Build());
    readonly DailyClaimedRewardBlob _calendar = new();
    readonly PushButton _questsTab = TabButton(Icons.Quests), _rewardsTab = TabButton(Icons.Gift);
    readonly Badge _questRedDot = new(""), _loginRewardMark = new("");
    readonly SceneObject _none = Fonts.Body(44, Palette.Foam).Says().Shrinks(28).At(60, RowsTop + 120, 960, 80).Key("dq_none");
    /// <summary>
    /// Set by Layout and Wake, so nothing may use these fields before both have run.
    /// </summary>
    SceneObject _questsPage = null!, _rewardsPage = null!;
    Follower _list = null!;

    public bool ShowsRewards { get; private set; }

    protected override bool IsFullScreen => true;

    /// <summary>
    /// Back closes the panel of the claimed reward first, and the window only when that panel is
    /// not showing.
    /// </summary>
    void IWindowBackHandler.HandleBack()
    {
        if (_calendar.ShowsClaimed) _calendar.Hide();
        else HideWindow();
    }

    protected override SceneObject Layout()
    {
        (_questsTab.Clicked, _rewardsTab.Clicked) = (() => ShowTab(rewards: false), () => ShowTab(rewards: true));
        _questsPage = new("QuestsPage", Box.Fill())
        {
            new Column { Spacing = RowGap, Pack = Pack.Start }.At(40, RowsTop, 1000, 1100).With(_rows),
            _none,
            _points.Build(Box.At(40, 418, 1000, 306)),
        };
        _rewardsPage = new("RewardsPage", Box.Fill(), active: false)
        {
            new Column { Spacing = 40, Pack = Pack.Start }.At(40, 430, 1000, 1400,
                _calendar.Build(Box.Across(860)), new DailyPickupView().Build(Box.Across(DailyPickupView.Height))),
        };
        // The claimed panel hangs from the root, not from the rewards page, so switching pages
        // does not switch it off.
        return new("DailyQuests", Box.Fill())
        {
            new StripFace { Paint = new(Palette.SeaMid, Palette.SeaOuter, 0.5f, Palette.SeaEdge) }.In(Box.Fill()),
            new SceneObject("Page", Edges.Upper()) { Light(), Heading(), _questsPage, _rewardsPage },
            _calendar.ClaimedPanel,
        };
    }

    protected override void Wake()
    {
        _list = this.Follow(Refresh).Language()
            .Event(_manager, nameof(_manager.OnDayStateChanged)).Event(_manager, nameof(_manager.OnConfigChanged));
        // Availability is followed as a value too, so the mark also updates when it changes
        // without a red dot event.
        this.Follow(UpdateRedDot).Value(() => _manager.IsLoginCalendarAvailable).Event(_manager, nameof(_manager.OnRedDotChanged));
    }

    protected override void OpenedElement()
    {
        _manager.OnQuestProgressChanged += OnProgress;
        _manager.OnQuestStateChanged += OnStateChange;
        _manager.UnlockedPopupEverShown = true;
        // Progress made while the window was closed reached no row, as the handlers were off. The
        // rows must also be up to date before ShowTab animates them.
        _list.Refresh();
        var factory = DailyQuestsPopupFactory.Current!;
        // A request for the rewards wins over the last tab, and is then cleared so that it counts
        // for one opening. ShowsRewards keeps the choice for the next one.
        ShowTab(ShowsRewards || factory.PendingShowRewards);
        factory.PendingShowRewards = false;
    }

    protected override void ClosedElement()
    {
        _manager.OnQuestProgressChanged -= OnProgress;
        _manager.OnQuestStateChanged -= OnStateChange;
        _calendar.Hide();
    }

    static PushButton TabButton(string icon) => new() { Icon = icon, TextSize = 42, IconSize = 60, Lip = 10, Radius = 34, IsAside = true };

    static SceneObject Light() => new("Light", Box.Fill())
    {
        new GlowFace { Color = Palette.SeaCentre.Fade(0.55f), Blur = 300 }.At(240, 60, 600, 600),
        new RaysFace { Color = Palette.Abyss5.Fade(0.42f), Count = 16, Length = 1300, From = 0 }.At(540, 196, 0, 0),
        Paper.Embers().At(540, 700, 0, 0),
    };

    SceneObject[] Heading() =>
    [
        new Row { Spacing = 20 }.In(Box.From(38, 30, 68),
            LobbyFrame.Counter(Currency.Coins), LobbyFrame.Counter(Currency.Gems), LobbyFrame.Counter(Currency.Keys)),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = HideWindow }.At(950, 22, 100, 96).Named("Close"),
        Fonts.Display(96, Palette.White).Lifted().Says().Shrinks(56).At(60, 142, 960, 104).Key("dq_title").With(new FadesBehindWindows()),
        new WellFace { Radius = 42 }.At(40, 262, 1000, 124,
            _questsTab.At(12, 10, 484, 98).Named("QuestsTab").Key("dq_tab_quests"),
            _rewardsTab.At(504, 10, 484, 98).Named("RewardsTab").Key("dq_tab_rewards"),
            _questRedDot.At(436, -2, 46, 46),
            new DailyPickupRedDot().At(928, -2, 46, 46),
            _loginRewardMark.At(928, -2, 46, 46)),
    ];

    void ShowTab(bool rewards)
    {
        (ShowsRewards, _questsPage.ActiveSelf, _rewardsPage.ActiveSelf) = (rewards, !rewards, rewards);
        Light(_questsTab, !rewards);
        Light(_rewardsTab, rewards);
        var shown = 0;
        // The search skips inactive objects, so the page has to be switched on before this. Rows
        // follow each other by PopStep: delays of 0, 0.04, 0.08 and so on.
        if (rewards) _calendar.Deal(PopStep);
        else foreach (var row in _questsPage.AllBelow<QuestView>(inactive: false)) row.Object.PopIn(PopStep * shown++).From(0.92f);

        static void Light(PushButton tab, bool isLit)
        {
            tab.Tones = isLit ? Tones.Second : s_unlit;
            tab.Object.Get<ButtonFace>()?.Enabled = isLit;
        }
    }

    void Refresh()
    {
        var quests = _manager.GetCurrentDayState()?.quests ?? [];
        // A quest whose template is no longer in the config gets no row. With none left, or before
        // the manager has loaded, the "none" text shows instead.
        _rows.Items = Array.FindAll(quests, quest => _manager.Config.Template(quest.templateId) != null);
        _none.ActiveSelf = _rows.Items.Count == 0;
        _calendar.Object.ActiveSelf = _manager.Config.LoginCalendarEnabled;
        // The tab holds both the calendar and the pickup, so either one being enabled keeps it
        // usable.
        _rewardsTab.Interactable = _manager.Config is { LoginCalendarEnabled: true } or { DailyPickupEnabled: true };
    }

    void UpdateRedDot()
    {
        _questRedDot.Text = _manager.HasQuestOrChestRedDot ? "!" : "";
        _loginRewardMark.Text = _manager.IsLoginCalendarAvailable ? "!" : "";
    }

    /// <summary>
    /// Null if the quest is not in the current day or was left out by Refresh; callers then do
    /// nothing.
    /// </summary>
    QuestView? RowOf(string templateId) => _manager.GetQuestInstance(templateId) is { } quest ? _rows.RowOf(quest)?.Get<QuestView>() : null;

    /// <summary>
    /// The second lookup cannot be null: it runs only if RowOf found a row, which takes an existing
    /// quest.
    /// </summary>
    void OnProgress(string templateId) => RowOf(templateId)?.Show(_manager.GetQuestInstance(templateId)!);

    void OnStateChange(string templateId)
    {
        OnProgress(templateId);
        // Reaching the target also raises this event, with the state ReadyToClaim; that needs only
        // the redrawn row. The animation is for Claimed.
        if (RowOf(templateId) is not { } row || _manager.GetQuestInstance(templateId)!.state != DailyQuestState.Claimed) return;
        // Leaves the icon for the code that animates the goods, which clears it after use.
        DailyQuestsPopupFactory.Current?.PendingRewardIconOrigin = row.RewardIconAnchor;
        _points.AnimatePointsGain(row.PointsIconAnchor, _manager.Config.Template(templateId)?.DailyPoints ?? 0);
    }
}
