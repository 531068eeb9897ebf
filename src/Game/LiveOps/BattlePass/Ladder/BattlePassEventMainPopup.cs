/*
 * Builds the ladder row by row and plays the progress made since it was last shown. ObjectiveInit
 * binds the event, sizes the list and calls Begin, which runs AsyncInitialization: missing rows
 * are added, the list scrolls, due stages are completed and the points count up. Enable calls
 * Begin too, so a show that Disable stopped goes on from the rows already built and from
 * LastShowedProgress, which is kept in the event. Apart from that, UpdatePopup redraws the rows
 * when the event changes and starts LeaveWhenOnTop once all rewards are received.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>The ladder of stages. Stages are completed here: the bar fills, the ball rolls on, and the next rewards light up.</summary>
public sealed class BattlePassEventMainPopup : SinglePlayerEventMainPopup
{
    public const string PopupName = "BattlePassMain";

    /// <summary>
    /// Top is the margin above the first row and below the last. Step equals a row's height, so
    /// rows adjoin and row 3 starts at 54 + 3 * 214 = 696.
    /// </summary>
    const float Head = 532, Top = 54, Step = BattlePassPopupRewardViewContainer.Height, FillTime = 0.5f;
    const int RowsInAFrame = 5;

    readonly List<BattlePassPopupRewardViewContainer> rewardContainers = [];
    readonly Label currentStage = Fonts.Number(88, Palette.White).Lifted(Palette.AzureLip).Says().Shrinks(56);
    readonly Label _points = Fonts.Number(58, Palette.White).Lifted().Says();
    readonly BarFace _bar = new() { Inset = 5 };
    readonly LadderSpine _spine = new();
    readonly BattlePassMainPopupBlob _blob = new();
    /// <summary>
    /// Filled by Heading: with the golden ticket the plain gold heading is on, without it the
    /// button that sells the ticket.
    /// </summary>
    readonly OnOffObjects goldTicketObjects = new();
    readonly SceneObject _rows = new("Stages", Box.FromTop(0));

    BattlePassEvent? battlePassEvent;
    BattlePassFocusUpdateController focusUpdateController = null!;
    SceneObject _shield = null!, point = null!;
    Routine? _show, _leaving;

    public BattlePassEventMainPopup() => tutorialPopupName = BattlePassPointsInfoPopup.PopupName;

    /// <summary>Whether the ladder is being built or completes stages. It cannot be closed meanwhile.</summary>
    public bool IsAnimationRunned => _show is { IsDone: false };

    public IReadOnlyList<BattlePassPopupRewardViewContainer> Rows => rewardContainers;

    protected override bool IsFullScreen => true;

    BattlePassEvent Pass => battlePassEvent!;

    public override void ObjectiveInit(params object?[]? objects)
    {
        base.ObjectiveInit(objects);
        // A second call must not get past this line, or it would subscribe to the event again and
        // reset the ball and the points.
        if (battlePassEvent != null || singleEvent is not BattlePassEvent pass) return;

        battlePassEvent = pass;
        pass.AcceptEvent();
        pass.IsTutorCompleted = true;
        // There is one row more than there are targets, because row 0 stands before the first
        // stage. With 30 targets the list is 2 * 54 + 31 * 214 = 6742 high.
        _rows.Box!.SizeDelta = new(0, 2 * Top + Step * (pass.StagesTargets.Length + 1));
        (_spine.Last, _spine.Ball) = (MiddleOf(pass.StagesTargets.Length), BallPlace());
        // Starts from the points shown last time, so that the later count has something to add.
        // The cap keeps the start from lying above the present progress.
        ShowPoints(Math.Min(pass.LastShowedProgress, pass.LevelsProgress));
        this.Follow(UpdatePopup).Event(show => pass.SomethingChangedEvent += show, show => pass.SomethingChangedEvent -= show);
        Begin();
    }

    /// <summary>Sets up a ladder that was not opened by the popup manager. Later calls do nothing.</summary>
    public void ExternalInitOnce(BattlePassEvent pass)
    {
        if (battlePassEvent is null) ObjectiveInit(pass);
    }

    public override bool IsReadyToClose(bool isOpenNewPopup, bool isCloseButton) => !IsAnimationRunned;

    public void OpenBuyTicketPopup() => OpenPopupOnTop(Pass.BuyTicketPopupName);

    /// <summary>Scrolls until a row is the second from the top.</summary>
    public IEnumerator TweenContent(int stage, bool smooth = true)
    {
        // UpdateFocus expects a share of the scrollable distance, so the wanted offset is divided
        // by the furthest one: stage 5 with a furthest offset of 4280 gives 4 * 214 / 4280 = 0.2.
        // Stage 0 gives a negative share, which UpdateFocus clamps to the top. A list that does
        // not scroll gets 0 and no division by zero.
        var furthest = focusUpdateController.scrollRect.Furthest.Y;
        return focusUpdateController.UpdateFocus(furthest > 0 ? (stage - 1) * Step / furthest : 0, smooth);
    }

    protected override SceneObject Layout()
    {
        _rows.Add(_spine.In(Box.Fill()));
        _rows.Add(_blob.Build());
        var scroll = new ScrollView { Content = _rows, Moved = _blob.Hide };
        focusUpdateController = new BattlePassFocusUpdateController(scroll);
        var column = new Box
        {
            AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1),
            OffsetMin = new(-Screen.CanvasWidth / 2, 0), OffsetMax = new(Screen.CanvasWidth / 2, -Head),
        };

        return new("BattlePass", Box.Fill())
        {
            new StripFace { Paint = new(Palette.Abyss4, Palette.Abyss3) }.In(Box.FromTop(Head)),
            new SceneObject("Light", Edges.Upper())
            {
                new RaysFace { Color = Palette.Foam.Fade(0.14f), IsLight = true, Count = 18, Length = 900 }.At(122, 300, 0, 0),
            },
            new StripFace { Paint = new(Palette.SeaOuter, Palette.SeaMid, 0.4f, Palette.SeaEdge) }.In(Box.Fill(top: Head)),
            new SceneObject("Deep", Edges.Upper())
            {
                new GlowFace { Color = Palette.SeaCentre.Fade(0.5f), Blur = 300 }.At(390, 950, 300, 500),
            },
            scroll.In(column, _rows),
            new SceneObject("Edges", Box.Fill(top: Head))
            {
                new StripFace { Paint = new(Palette.Abyss0.Fade(0.7f), Palette.Abyss0.Fade(0)) }.In(Box.FromTop(36)),
                new StripFace { Paint = new(Palette.SeaEdge.Fade(0), Palette.SeaEdge) }.In(Box.FromBottom(90)),
                new StripFace(Palette.Abyss0).In(Box.FromTop(6)),
            },
            new SceneObject("Head", Edges.Upper()) { Heading() },
        };
    }

    /// <summary>Does nothing: the bar is filled by the animation.</summary>
    protected override void FillProgressBar() { }

    /// <summary>Also resumes an animation that was interrupted by another popup.</summary>
    protected override void Enable() => Begin();

    protected override void Disable()
    {
        _show?.Stop();
        _blob.Hide();
    }

    /// <summary>
    /// Uses half the height of a cell, not of a row, because cells sit at the top of their row: row
    /// 2 gives 54 + 428 + 88 = 570.
    /// </summary>
    static float MiddleOf(int row) => Top + Step * row + BattlePassPopupRewardView.Height / 2;

    static SceneObject Balance(string currency)
    {
        var counter = new Counter(CurrencyIcons.Of(currency)) { Height = 58, TextSize = 38, IconGrowth = 0 };
        var amount = new VornelFieldCurrencyCounter { m_currency = currency, m_counter = counter };
        return counter.At(0, 0).With(amount).With(new DropsIn(amount));
    }

    SceneObject[] Heading()
    {
        var getGold = new PushButton
        {
            Icon = BattlePassArt.Ticket, IsDisplay = true, TextSize = 56, IconSize = 92, Clicked = OpenBuyTicketPopup, IsAside = true,
        }.At(618, 396, 422, 114).Named("GetGold").Key("bp_get_gold");
        var gold = new TileFace { Paint = BattlePassPopupRewardView.Gold, Foot = 0, Radius = 34 }.At(618, 408, 422, 96,
            new Icon(BattlePassArt.Ticket).In(Box.Of(84, 84)),
            Fonts.Display(56, Palette.SaffronHi).Lifted().Says().In(Box.Fit()).Key("bp_gold")).With(new Row { Spacing = 16 });
        (goldTicketObjects.onObjects, goldTicketObjects.offObjects) = ([gold], [getGold]);
        return
        [
            .. TitleBar("bp_title"),
            TimerPill(Box.At(396, 148, 288, 58)),
            // Counters of its own, since the ladder covers the lobby's. They are seen only while rewards fly to them.
            new Row().In(Box.From(38, 148, 58), Balance(Currency.Coins)),
            new Row { Spacing = 20, Pack = Pack.End }.At(700, 148, 340, 58, Balance(Currency.Gems), Balance(Currency.Keys)),
            _shield = BattlePassArt.Shield().At(28, 206, 188, 188, currentStage.In(Box.Fill(54, 0, 54, 22))),
            _bar.At(226, 258, 814, 72,
                new Row { Spacing = 8 }.In(Box.Fill(), point = BattlePassArt.Point().In(Box.Of(68, 68)), _points.In(Box.Fit()))),
            new WellFace { Radius = 34 }.At(40, 408, 422, 96,
                Fonts.Display(56, Palette.White).Lifted().Says().Shrinks(30).In(Box.Fill(left: 20, right: 20)).Key("free")),
            getGold, gold,
        ];
    }

    void Begin()
    {
        // Both ObjectiveInit and Enable come here, in either order. The show starts only once the
        // event is bound and the popup is on, and a second one is not started beside a running
        // one, since both would add rows and complete stages.
        if (battlePassEvent != null && IsOn && !IsAnimationRunned) _show = Run(AsyncInitialization());
    }

    IEnumerator AsyncInitialization()
    {
        // Must be read before the loop, which makes it false. A show resumed with all rows built
        // therefore leaves the list where the player has it; one stopped while building adds the
        // remaining rows and still scrolls.
        var isNew = rewardContainers.Count <= Pass.StagesTargets.Length;
        while (rewardContainers.Count <= Pass.StagesTargets.Length)
        {
            SetupStageView(rewardContainers.Count);
            // Spreads the building over frames: it pauses after row 0 and then after every five
            // rows, at counts 1, 6, 11 and so on.
            if ((rewardContainers.Count - 1) % RowsInAFrame == 0) yield return null;
        }

        // Scroll to the first waiting reward, or to the ball if it is about to roll.
        var focus = Pass.NeedToCompleteStage ? Pass.CurrentStageIndex : Math.Min(Pass.FirstNotReceivedReward, Pass.CurrentStageIndex - 1);
        // With no stage due, a current stage of 7 and a first open reward at 2 give row 2; a first
        // open reward at 9 gives row 6.
        if (isNew) yield return TweenContent(focus);
        if (Pass.NeedToCompleteStage) yield return CompleteStages();

        // Read after the due stages are done, so that the count runs within the stage that is
        // current now.
        var points = Pass.LevelsProgress;
        // Not awaited: the routine ends while the number still counts, so the popup can already be
        // closed. The new value is therefore stored at once and not at the end of the count.
        Object.Count(Math.Min(Pass.LastShowedProgress, points), points, FillTime, ShowPoints).Ease(Ease.SineOut).Unscaled();
        Pass.LastShowedProgress = points;
    }

    void SetupStageView(int index)
    {
        // The index equals the number of rows so far, so a row's place in the list is its stage
        // index. Adding and building happen without a yield between them, because UpdateContainer
        // needs the cells that Build creates.
        var row = new BattlePassPopupRewardViewContainer(Pass, index, _blob, OpenBuyTicketPopup, OnInfoButtonClick);
        rewardContainers.Add(row);
        _rows.Add(row.Build(Top + Step * index));
    }

    /// <summary>Completes all due stages, each faster than the one before.</summary>
    IEnumerator CompleteStages()
    {
        // The times run 0.5, 0.35, 0.245, 0.17 seconds and stop falling at 0.12.
        for (var time = FillTime; Pass.NeedToCompleteStage; time = Math.Max(0.12f, time * 0.7f))
        {
            // The first round goes on from the points last shown, later ones from the 0 set below.
            yield return Object.Count(Math.Min(Pass.LastShowedProgress, Pass.MaxProgress), Pass.MaxProgress, time, ShowPoints).Unscaled();
            // The ball first rolls to the next stage's middle, which is reached just as the stage
            // is completed. The second roll takes it on to its new resting place.
            yield return Object.Count(_spine.Ball, MiddleOf(Pass.CurrentStageIndex + 1), time / 2, MoveBall).Ease(Ease.SineIn).Unscaled();

            // No yield may come between this reset and CompleteStage. A show stopped earlier fills
            // the same stage again, and one stopped later starts the next stage from 0.
            Pass.LastShowedProgress = 0;
            Pass.CompleteStage();
            ShowPoints(0);
            Swell.Play(_shield, power: 2);
            EventArt.Play(SoundNumber.LevelUp);
            yield return Object.Count(_spine.Ball, BallPlace(), time / 2, MoveBall).Ease(Ease.SineOut).Unscaled();
        }
    }

    /// <summary>Moves the ball, scrolling so that it stays above the last third.</summary>
    void MoveBall(float to)
    {
        _spine.Ball = to;
        var scroll = focusUpdateController.scrollRect;
        // The offset at which the ball is 65% down the view, limited to the end of the list: a
        // ball at 2000 in a view 1000 high gives 1350. The list is only moved further down here,
        // so a larger offset stays.
        var least = Math.Min(scroll.Furthest.Y, to - 0.65f * scroll.Object.Box!.Size.Y);
        if (scroll.Offset.Y < least) scroll.Offset = new(0, least);
    }

    /// <summary>
    /// The ball rests halfway between the current stage and the next, at 570 + 107 = 677 for stage
    /// 2. After the last stage this lies beyond the spine's Last, where the ball is no longer
    /// drawn.
    /// </summary>
    float BallPlace() => MiddleOf(Pass.CurrentStageIndex) + Step / 2;

    /// <summary>
    /// Takes fractions, since it is called on each step of a count: 7.4 of 20 gives the text 7/20
    /// and a bar at 0.37. The shield shows the stage being worked on, one above the index. Once all
    /// stages are completed the argument no longer matters and the bar is full.
    /// </summary>
    void ShowPoints(float points)
    {
        var isDone = Pass.IsAllStagesCompleted;
        point.ActiveSelf = !isDone;
        currentStage.Text = isDone ? $"<sprite name=\"{Icons.Check}\">" : $"{Pass.CurrentStageIndex + 1}";
        _points.Text = isDone ? Loc.Get("completed") : $"{(int)MathF.Round(Math.Max(0, points))}/{Pass.MaxProgress}";
        (_bar.Value, _bar.ShowsFull) = (isDone ? 1 : points / Pass.MaxProgress, isDone);
    }

    void UpdatePopup()
    {
        goldTicketObjects.SetStatus(Pass.IsGoldStatus);
        foreach (var row in rewardContainers) row.UpdateContainer();
        // The event can change again while the popup waits to leave, so a new routine starts only
        // if there is none or the last one is done.
        if (Pass.IsAllRewardsReceived && _leaving is not { IsDone: false }) _leaving = Run(LeaveWhenOnTop());
    }

    /// <summary>Waits until the popup of the last reward has closed, then ends the season.</summary>
    IEnumerator LeaveWhenOnTop()
    {
        // Lets one frame pass before the first check, so that a popup opened in answer to the same
        // change can be noticed. Without a popup manager only the ladder's own animation is waited
        // for.
        do yield return null;
        while (PopupManager.Instance is { } popups && (popups.IsPopupOpening || popups.ActivePopup != this) || IsAnimationRunned);

        Pass.OpenLosePopup();
        onCloseButton();
    }
}
