/*
 * Runs the daily boxes from the pick to the claim. A press, or closing the popup first, leads to
 * GiftBoxClick, which asks the user data for the day's reward, fills the three views and starts
 * the Reveal coroutine. Reveal opens the boxes and then either shows the buttons or claims by
 * itself. The state turns on _picked: null means that no box is chosen, and once set it does not
 * change. Init must supply the bonus model before a box is pressed.
 */
using Spindrift.AdOffers;
using Spindrift.Meta;

namespace Spindrift.LiveOps;

/// <summary>
/// Three closed boxes. The chosen one rattles and bursts open, then the others show what was missed. Closing the popup before choosing
/// gives the middle one.
/// </summary>
public sealed class RandomDailyBonusPopup : BonusPopup
{
    public const string btnDoubleLocation = "DoubleDailyBonus";

    const float delayForMainBox = 0.5f, delayForRemainingBoxes = 0.6f, backButtonDelayBeforeFly = 1;
    const float RattleTime = 0.35f, Spacing = 340, RowY = 1120, PickedScale = 1.2f, OthersScale = 0.8f;

    /// <summary>
    /// The order is the one on screen: index 0 stands at -340, 1 in the middle and 2 at 340.
    /// </summary>
    readonly RandomDailyBonusRewardView[] rewardViews = [new(new("Azure")), new(new("Coral", 0.25f)), new(new("Violet", 0.5f))];
    readonly PushButton btnTake = new() { IsDisplay = true, TextSize = 80, Breathes = true },
        btnDouble = new() { IsDisplay = true, TextSize = 64, IconSize = 76 };
    readonly SceneObject textBefore = Caption("bonus_pick"), textAfter = Caption("bonus_picked");
    readonly DimFace dark = new() { Color = Palette.Abyss0.Fade(0.5f), TakesTouches = false };
    readonly CanvasGroup _darkness = new() { Alpha = 0 }, _rays = new();
    readonly ChestLight _light = new();
    readonly RewardedButton _ad;
    RandomDailyBonusRewardView? _picked;
    /// <summary>
    /// canDouble comes from the roll and is cleared by doubling; _takesByItself marks a pick made
    /// by closing, which Reveal claims without a press.
    /// </summary>
    bool canDouble, _takesByItself;

    public RandomDailyBonusPopup()
    {
        _blackout = false;
        btnTake.Clicked = ClaimClicked;
        _ad = new RewardedButton(btnDouble, btnDoubleLocation, OnAdvertisementWatched) { WatchingChanged = LockTake };
    }

    protected override bool IsFullScreen => true;

    RandomDailyBonusUserData UserData => (RandomDailyBonusUserData)bonusModel!.userData;

    public override void Init(BonusModel bonusModel)
    {
        base.Init(bonusModel);
        // Init after a pick must not give the boxes back the presses that GiftBoxClick took away.
        if (_picked != null) return;
        foreach (var (index, view) in rewardViews.Index()) view.OnClick(() => GiftBoxClick(index));
    }

    public void GiftBoxClick(int index)
    {
        if (_picked != null || IsClosed) return;
        _picked = rewardViews[index];
        // A second press of the back key must not discard the reward won by the first.
        backButtonReceiver.Setup(static () => { });
        (var product, canDouble) = UserData.RollNewReward();
        if (product != null) _picked.InitRewardView(bonusModel!, product);
        // Counts the boxes not chosen, to deal them the other rewards in order. If box 1 is
        // picked, box 0 shows RemainingRewards[0] and box 2 shows RemainingRewards[1]; with too
        // few rewards a box gets null and opens without cards.
        var missed = 0;
        foreach (var view in rewardViews)
        {
            view.OnClick(null);
            // Stops the entrance begun in Start, which could otherwise compete with the new scale.
            view.Object.CancelTweens();
            view.Object.ScaleTo(view == _picked ? PickedScale : OthersScale, RattleTime).Ease(Ease.BackOut).Unscaled();
            if (view != _picked) view.InitProductView(UserData.RemainingRewards.ElementAtOrDefault(missed++)?.Product);
        }
        _picked.Object.SiblingIndex = int.MaxValue;
        _darkness.Fade(visible: UserData.IsAvailable, RattleTime);
        _rays.Fade(visible: false, RattleTime);
        _picked.Gift.Rattle();
        Run(Reveal(_picked));
    }

    public void ClaimClicked()
    {
        // During an advertisement, a claim would grant the single reward before it can be doubled.
        if (_picked is null || IsClosed || _ad.IsWatching) return;
        _picked.ReceiveReward();
        ClosePopup(isCloseButton: true);
    }

    public override void onCloseButton()
    {
        if (_ad.IsWatching) return;
        if (_picked != null)
        {
            base.onCloseButton();
            return;
        }
        _takesByItself = true;
        GiftBoxClick(1);
    }

    public void DoubleRewardClicked() => btnDouble.Object.ActiveSelf = canDouble = false;

    protected override SceneObject Layout()
    {
        var row = new SceneObject("Boxes", Box.At(540, RowY, 0, 0));
        foreach (var (index, view) in rewardViews.Index()) row.Add(view.Build($"Box{index}", (index - 1) * Spacing));
        // Added last, so that the chosen box can be drawn above both.
        row.Add([dark.In(Box.Of(4 * Screen.CanvasHeight, 4 * Screen.CanvasHeight)).With(_darkness), _light.In(Box.Of(0, 0))]);
        var stage = new SceneObject("Stage", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
        {
            _rays.In(Box.Fill(),
                new RaysFace { Color = Palette.SaffronLo.Fade(0.32f), IsLight = true, Count = 14, Speed = 8 }.At(540, RowY, 0, 0),
                new GlowFace { Color = Palette.SaffronLo.Fade(0.4f), Blur = 200 }.At(140, RowY - 110, 800, 260)),
            row,
            Fonts.Display(140, Palette.Saffron).Lifted().Says().Shrinks(60).At(40, 250, 1000, 170).Key("bonus_title"),
            textBefore, textAfter,
            btnTake.At(290, 1420, 500, 160).Named("Take").Key("claim"),
            btnDouble.At(310, 1620, 460, 124).Named("Double").Key("dq_double"),
            new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = onCloseButton }.At(950, 130, 100, 96).Named("Close"),
        };
        // Reveal shows these once the boxes are open, so the reward cannot be claimed or doubled
        // before it is seen.
        textAfter.ActiveSelf = btnTake.Object.ActiveSelf = btnDouble.Object.ActiveSelf = false;
        return new DimFace { Color = Palette.Abyss0.Fade(0.94f) }.In(Box.Fill(), stage);
    }

    protected override void Start()
    {
        if (_picked != null) return;
        foreach (var (index, view) in rewardViews.Index()) view.Object.PopIn(0.1f + 0.1f * index).From(0);
    }

    /// <summary>Another popup may have interrupted the animation.</summary>
    protected override void onResume(PopupState prevState)
    {
        base.onResume(prevState);
        // Reveal can run again from the start: open boxes stay as they are and the sound is not
        // repeated, while the texts and buttons still appear.
        if (prevState == PopupState.Paused && _picked != null) Run(Reveal(_picked));
    }

    static SceneObject Caption(string key) => Fonts.Body(56, Palette.White).Lifted().Says().Shrinks(32).At(60, 424, 960, 80).Key(key);

    /// <summary>
    /// Opens the chosen box after 0.35 seconds and the others 0.5 later. When the popup claims by
    /// itself, it waits a further 0.6 and 1 seconds, so the claim comes about 2.45 seconds after
    /// the pick.
    /// </summary>
    IEnumerator Reveal(RandomDailyBonusRewardView picked)
    {
        yield return Wait.RealSeconds(RattleTime);
        if (!picked.Gift.IsOpen)
        {
            Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Chest);
            _light.Play(picked.Object.Box!.OnScreen.Centre, float.MaxValue);
            picked.Open();
        }
        yield return Wait.RealSeconds(delayForMainBox);
        foreach (var view in rewardViews) view.Open();
        if (_takesByItself) yield return Wait.RealSeconds(delayForRemainingBoxes);
        // If the bonus is not available, the boxes only show their contents and no claim is
        // offered.
        if (!UserData.IsAvailable) yield break;
        (textBefore.ActiveSelf, textAfter.ActiveSelf) = (false, true);
        textAfter.PopIn();
        if (_takesByItself)
        {
            yield return Wait.RealSeconds(backButtonDelayBeforeFly);
            ClaimClicked();
            yield break;
        }
        btnTake.Object.ActiveSelf = true;
        btnTake.Object.PopIn();
        if (btnDouble.Object.ActiveSelf = canDouble) _ad.Offer(true);
    }

    void LockTake() => btnTake.Interactable = !_ad.IsWatching;

    void OnAdvertisementWatched()
    {
        // canDouble is cleared before the reward is doubled, so a second call leaves it at twice
        // the amount, not four times.
        if (IsClosed || !canDouble) return;
        DoubleRewardClicked();
        _picked?.DoubleReward();
    }
}
