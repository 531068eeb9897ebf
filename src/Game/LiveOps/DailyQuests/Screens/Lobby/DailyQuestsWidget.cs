namespace Spindrift.LiveOps;

/// <summary>
/// Controls the quests' button in the lobby: how many are completed or can be claimed, and the time until midnight. It is not a component
/// of the button, which may be hidden, since it also begins the new day for a player who stays in the lobby.
/// </summary>
public sealed class DailyQuestsWidget : Component
{
    public const string ButtonName = "Quests";

    readonly DailyQuestsManager _manager;
    readonly SideButton _button = new(Icons.Quests, "", Open);
    readonly Label _status = Fonts.Number(32).Says().Shrinks(24);

    DailyQuestsWidget(DailyQuestsManager manager) => _manager = manager;

    public string Status => _status.Text;

    public static void Open() => DailyQuestsPopupFactory.ShowMain();

    internal static void AddTo(LobbyLayers lobby, DailyQuestsManager manager)
    {
        var widget = new DailyQuestsWidget(manager);
        lobby.AddSideButton(LobbySide.Left, order: 1, widget._button, ButtonName).Key("dq_tab_quests");
        lobby.Flow.Add(widget);
    }

    protected override void Start()
    {
        // Added now, so that they are drawn above the button's own parts.
        _button.Object.Add([
            WellFace.Pill().At(2, 78, 116, 38, _status.In(Box.Fill(left: 6, right: 6))),
            new TickingClock(Fonts.Number(32, Palette.SaffronHi).Lifted(), static () => NextReset.Midnight.SecondsLeft)
                .Build(Box.At(-30, 151, 180, 40)),
        ]);
        this.Follow(Refresh).Language().Event(_manager, nameof(_manager.OnDayStateChanged))
            .Event(_manager, nameof(_manager.OnRedDotChanged)).Event(_manager, nameof(_manager.OnConfigChanged));
    }

    protected override void Update()
    {
        if (_manager.IsDayOver) _manager.GetCurrentDayState();
    }

    void Refresh()
    {
        if (!(_button.Object.ActiveSelf = _manager.Config.DailyQuestsEnabled)) return;
        var quests = _manager.GetCurrentDayState()?.quests ?? [];
        var ready = quests.Count(static quest => quest.state == DailyQuestState.ReadyToClaim);
        var done = quests.Count(static quest => quest.state is DailyQuestState.Claimed or DailyQuestState.Expired);
        _status.Text = ready == 1 ? Loc.Get("dq_widget_ready_one")
            : ready > 1 ? Loc.Format("dq_widget_ready_many", ready)
            : quests.Length > 0 ? Loc.Format("dq_widget_done", done, quests.Length) : "";
        _status.Color = ready > 0 ? Palette.MintHi : Palette.Lamp;
        _status.Object.Parent!.ActiveSelf = quests.Length > 0;
        _button.Notice = _manager.HasQuestOrChestRedDot || _manager.HasQuestOrLoginCalendarRedDot ? "!" : "";
    }
}
