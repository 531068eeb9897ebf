/*
 * Shows one quest and keeps it current while the window is open. Opening subscribes to the
 * manager's day state and binds the quest named by the popup factory; each change of the day then
 * either binds the same quest again or hides the window. The buttons only pass the quest's id on,
 * to the handler that leads to the quest or to the reroll popup.
 */
namespace Spindrift.LiveOps;

/// <summary>
/// Shows one quest in detail, with buttons to go there or exchange it. Closes when the quest is no longer one of the day's.
/// </summary>
public sealed class DailyQuestsDetailsScreen : UIDisplayWindow
{
    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    readonly Icon _icon = new();
    readonly Label _title = Fonts.Action(54, Palette.White).Says().Shrinks(28), _points = Fonts.Number(44).Says();
    readonly QuestProgress _progress = new();
    readonly RewardView _reward = new();
    SceneObject _reroll = null!;
    string _templateId = "";

    public void GoPlay() => Resolver.Find<IDailyQuestGoHandler>()?.GoToQuest(_templateId);

    /// <summary>
    /// Nothing is exchanged here; the reroll popup offers the choice between free and ad.
    /// </summary>
    public void Reroll() => DailyQuestsPopupFactory.Current?.ShowReroll(_templateId);

    protected override SceneObject Layout() => Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 56), spacing: 28,
        Panels.Title().In(Box.Across(100)).Key("dq_details_title"),
        new WellFace { Radius = 110, Darkness = 0.4f }.In(Box.Of(220, 220), _icon.In(Box.Of(156, 156))),
        _title.In(Box.Across(66)),
        _progress.Build(Box.Across(56), 40),
        new Row { Spacing = 14 }.In(Box.Across(60), new Icon(DailyQuestExtensions.PointIcon).In(Box.Of(58, 58)), _points.In(Box.Fit())),
        _reward.Cards(),
        new Row { Spacing = 24 }.In(Box.Across(148),
            _reroll = new PushButton { Tones = Tones.Neutral, Icon = Icons.Refresh, IconSize = 64, TextSize = 50, Clicked = Reroll }
                .In(Box.Of(392, 136)).Named("Reroll").Key("dq_reroll"),
            new PushButton { IsDisplay = true, TextSize = 72, Clicked = GoPlay }.In(Box.Of(392, 136)).Named("Go").Key("dq_go")))
        .Closable(HideWindow);

    protected override void OpenedElement()
    {
        // Paired with the removal in ClosedElement, so that a closed window no longer reacts to
        // the day.
        _manager.OnDayStateChanged += OnDayStateChanged;
        Bind(DailyQuestsPopupFactory.Current!.PendingTemplateId);
    }

    protected override void ClosedElement() => _manager.OnDayStateChanged -= OnDayStateChanged;

    void Bind(string templateId)
    {
        // The id is stored only once its template is found, so an unknown template leaves the
        // former quest and its id in place.
        if (_manager.Config.Template(templateId) is not { } template) return;
        var quest = _manager.GetQuestInstance(_templateId = templateId);
        (_icon.Name, _title.Text) = (template.Icon, template.Title(quest));
        _points.Text = Loc.Format("dq_plus_daily_points", template.DailyPoints);
        _progress.Show(quest);
        _reward.Value = _manager.GetProductByRewardGrade(template.RewardGrade);
        // Depends on the config alone. Whether a reroll is left is checked in the reroll popup.
        _reroll.ActiveSelf = _manager.Config.RerollEnabled;
    }

    void OnDayStateChanged()
    {
        // The quest is missing after an exchange or a new day. If it is still there, binding again
        // brings its progress up to date.
        if (_manager.GetQuestInstance(_templateId) is null) HideWindow();
        else Bind(_templateId);
    }
}
