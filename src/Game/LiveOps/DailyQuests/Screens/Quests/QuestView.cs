/*
 * Draws one quest as a row and passes the player's taps on by its template id. Build must run
 * first, as it creates the objects that binding switches on and off. Show looks up the template
 * and calls Bind, which fills the texts, reward and progress and leaves the choice of look and
 * buttons to UpdateState. The last id and state are kept, so that the next Bind can tell whether
 * the row has changed enough to animate.
 */
using static Spindrift.LiveOps.DailyQuestState;

namespace Spindrift.LiveOps;

/// <summary>A quest's row: what to do, the progress, the reward, and a button to go there or claim it.</summary>
public sealed class QuestView : Component, IRow<DailyQuestInstance>
{
    const float Height = 196, Left = 190, Radius = 38;

    static readonly Paint s_ready = new(Color.Hex("#25788A"), Color.Hex("#133F4F")),
        s_open = new(Color.Hex("#184859"), Color.Hex("#0E303F"));

    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    readonly TileFace _tile = new() { Radius = Radius, Foot = 12, FrameWidth = 5 };
    readonly WellFace _flat = new() { Radius = Radius, Darkness = 0.45f, Line = Palette.Foam.Fade(0.14f) };
    readonly Icon _icon = new();
    readonly Label _title = Fonts.Action(40, Palette.White).Says(align: TextAlign.Left).Shrinks(24), _points = Fonts.Number(37).Says();
    readonly QuestProgress _progress = new();
    readonly RewardView _reward = new();
    readonly CanvasGroup _content = new();
    readonly Button _card = new();
    /// <summary>
    /// Assigned in Build and used by UpdateState without a check for null.
    /// </summary>
    SceneObject _rewards = null!, _go = null!, _claim = null!, _mark = null!, _done = null!, _withdrawn = null!;
    DailyQuestState _state;

    /// <summary>
    /// Empty until the first Bind, which is how Bind knows that there is nothing to animate yet.
    /// </summary>
    public string TemplateId { get; private set; } = "";

    /// <summary>
    /// The row's own icon rather than a copy: Build places this object beside the points.
    /// </summary>
    public SceneObject PointsIconAnchor { get; } = new Icon(DailyQuestExtensions.PointIcon).In(Box.Of(44, 44));

    public SceneObject RewardIconAnchor => _reward.Object;

    /// <summary>Whether the row is only an example, without a button.</summary>
    internal bool IsSample { get; init; }

    public void Show(DailyQuestInstance item)
    {
        // A quest without a template in the config leaves the row as it was.
        if (_manager.Config.Template(item.templateId) is { } template) Bind(item, template);
    }

    public void Bind(DailyQuestInstance quest, DailyQuestTemplateData template)
    {
        // Compared before the id is overwritten below. Progress alone doesn't animate the row:
        // going from 3/10 to 4/10 keeps both id and state, while becoming ready to claim changes
        // the state.
        var isSame = TemplateId == quest.templateId;
        // Animate a quest that has replaced another or changed its state.
        if (IsOn && TemplateId != "" && (!isSame || _state != quest.state)) Object.PopIn().From(0.92f);
        (TemplateId, _title.Text, _icon.Name) = (quest.templateId, template.Title(quest), template.Icon);
        _points.Text = $"+{template.DailyPoints}";
        _reward.Value = _manager.GetProductByRewardGrade(template.RewardGrade);
        _progress.Show(quest);
        // The state is stored only now, since the comparison above needs the former one.
        UpdateState(_state = quest.state);
    }

    /// <summary>
    /// Grants nothing yet. It opens the popup of the completed quest, whose button makes the claim.
    /// </summary>
    public void Claim() => DailyQuestsPopupFactory.Current?.ShowQuestComplete(TemplateId);

    public void GoToQuest() => Resolver.Find<IDailyQuestGoHandler>()?.GoToQuest(TemplateId);

    public void OpenDetails() => DailyQuestsPopupFactory.Current?.ShowDetails(TemplateId);

    internal SceneObject Build()
    {
        var tile = _tile.In(Box.Fill());
        (_card.Clicked, _card.Face) = (OpenDetails, tile);
        // The order of the children matters: the card that opens the details covers the whole row,
        // so the go and claim buttons come after it to lie on top.
        return this.In(Box.Across(Height),
            tile,
            _flat.In(Box.Fill()),
            _card.In(Box.Fill()).Named("Card"),
            _content.In(Box.Fill(),
                new WellFace { Radius = 70, Darkness = 0.4f, Line = Color.Clear }.At(24, 28, 140, 140, _icon.In(Box.Of(100, 100))),
                _title.At(Left, 22, 530, 50),
                _progress.Build(Box.At(Left, 79, 500, 40), 33),
                _rewards = new Row { Spacing = 26, Pack = Pack.Start }.At(Left, 132, 530, 48,
                    new Row { Spacing = 11 }.In(Box.Fit(), PointsIconAnchor, _points.In(Box.Fit())),
                    _reward.Line(Box.Fit(), 44, Palette.Lamp))),
            _go = new PushButton { Tones = Tones.Second, IsDisplay = true, TextSize = 54, Clicked = GoToQuest }
                .In(ActionBox()).Named("Go").Key("dq_go"),
            _claim = new PushButton { IsDisplay = true, TextSize = 54, Breathes = true, Clicked = Claim }
                .In(ActionBox()).Named("Claim").Key("claim"),
            _done = new Row { Spacing = 12 }.In(ActionBox(),
                new Icon(Icons.Check) { Color = Palette.MintHi }.In(Box.Of(52, 52)),
                Fonts.Label(40, Palette.MintHi).Says().In(Box.Fit()).Key("dq_done")).Named("Done"),
            _withdrawn = Fonts.Label(36, Palette.Mist).Says().Shrinks(24).In(ActionBox()).Key("dq_disabled"),
            _mark = new Badge().OnCorner(-4, 4));

        // Shared by the buttons and the labels that replace them, so that the right end of the row
        // keeps its place in each state.
        static Box ActionBox() => Box.On(1, 0.5f, 232, 112, x: -142, y: 4);
    }

    void UpdateState(DailyQuestState state)
    {
        // Sorts the states into three looks: Locked and Active are open, ReadyToClaim is ready,
        // and the rest, such as Claimed, Expired and Disabled, are over and drawn flat at half
        // opacity.
        var (isOpen, isReady) = (state is Locked or Active, state == ReadyToClaim);
        var isOver = !isOpen && !isReady;
        (_tile.Object.ActiveSelf, _flat.Object.ActiveSelf, _content.Alpha) = (!isOver, isOver, isOver ? 0.5f : 1);
        (_tile.Paint, _tile.Frame, _tile.Glow) =
            isReady ? (s_ready, Palette.Saffron, Palette.SaffronLo.Fade(0.4f)) : (s_open, Color.Clear, Color.Clear);
        // The details can be opened only as long as the quest is open; a sample row gets neither
        // this nor a button.
        _go.ActiveSelf = _card.Object.ActiveSelf = isOpen && !IsSample;
        _claim.ActiveSelf = _mark.ActiveSelf = isReady && !IsSample;
        (_done.ActiveSelf, _withdrawn.ActiveSelf) = (state is Claimed or Expired && !IsSample, state == Disabled && !IsSample);

        // Without the bar, the two remaining lines move closer together.
        var closer = (_progress.Object.ActiveSelf = state != Claimed) ? 0 : 26;
        // Only a claimed quest loses its bar. The title then moves down from 22 to 48 and the
        // rewards up from 132 to 106; in the other states both return to their usual places, which
        // matters when a row is used for another quest.
        _title.Object.In(Left, 22 + closer, 530, 50);
        _rewards.In(Left, 132 - closer, 530, 48);
    }
}
