/*
 * Presents one finished duel and takes a single answer to it. OpenedElement takes the pending
 * result, fills both sides and the reward row, and starts the score counts. When a count ends, the
 * winning side is crowned and the losing side fades; a crowned player also sets off the paper
 * cannons. Claim and Rematch share _isAnswered, so only one of them can leave the window, and both
 * pass the result to DuelSpoils for the animation in the lobby. No currency is added here.
 */
using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Modes;

/// <summary>Shows the winner, the scores and the reward. It leads to the lobby or a rematch.</summary>
public sealed class DuelResultWindow : UIDisplayWindow, IWindowBackHandler
{
    const float AvatarTweenDuration = 0.25f, AvatarTweenScale = 1.19f, ScoreCountUpDuration = 2, CrownFall = 0.32f;
    const float LoserAlpha = 0.45f, LoserFadeDuration = 0.6f;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.InGame, "DuelResultWindow");

    readonly Label _title = Fonts.Display(190).Lifted().Says().Shrinks(80),
        _consolation = Fonts.Body(42, Palette.Foam).Tells(align: TextAlign.Centre).Shrinks(28);
    readonly Side _you = new(isRival: false, x: 302), _rival = new(isRival: true, x: 778);
    readonly Reward sof2RewardView = new(Currency.Coins), keysRewardView = new(Currency.Keys);
    readonly RaysFace _rays = new() { Count = 14, Length = 1100 };
    readonly PushButton claimButton = new() { IsDisplay = true, TextSize = 104, Breathes = true },
        rematchButton = new() { Tones = Tones.Second, Icon = Icons.Refresh, IconSize = 56, TextSize = 50, HasPrice = true };
    readonly RunPrice _price = new(DuelEconomy.TicketKey);
    readonly ParticleSystem[] _cannons = [Paper.Cannon(), Paper.Cannon()];
    readonly SceneObject _paper = Paper.Sinking().At(540, 160, 0, 0);
    DuelResult _result;
    /// <summary>
    /// Set once the window has been answered; later presses of either button are then ignored.
    /// </summary>
    bool _isAnswered;

    public DuelResult Result => _result;

    protected override bool IsFullScreen => true;

    protected override bool EndsRun => true;

    /// <summary>Continues to the lobby. The reward was already paid, and is animated there.</summary>
    public void Claim()
    {
        // If the lobby cannot be entered yet, the window stays unanswered and the button can be
        // pressed again.
        if (_isAnswered || !Resolver.Need<IInGameEntry>().CanEnterInGame) return;
        _isAnswered = true;
        DuelSpoils.FlyInLobby(_result);
        ModeExit.LeaveToLobby();
    }

    /// <summary>Starts a rematch. Without a ticket the shop opens over the result.</summary>
    public void Rematch()
    {
        // Without a known opponent there is nobody to play again; OpenedElement hides the button
        // in the same case.
        if (_isAnswered || _result.Opponent is not { } opponent) return;
        var launcher = Resolver.Need<IDuelLauncher>();
        // Only an affordable rematch answers and hides the window. Otherwise _isAnswered stays
        // false, so the player can come back from the shop and press again, or claim.
        if (launcher.CanAfford)
        {
            _isAnswered = true;
            DuelSpoils.FlyInLobby(_result);
            Resolver.Find<DuelTable>()?.ReturnToWindowPending = false;
            HideWindow();
            Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.StartAgain);
        }
        // Called in both cases; the launcher deals with the missing ticket.
        launcher.BeginRematch(opponent);
    }

    /// <summary>
    /// The back key acts as the claim button, so the reward animation is not skipped.
    /// </summary>
    void IWindowBackHandler.HandleBack() => Claim();

    protected override SceneObject Layout()
    {
        (claimButton.Clicked, rematchButton.Clicked, _consolation.Anchor) = (Claim, Rematch, TextAnchor.Middle);
        SceneObject left = _cannons[0].At(0, 900, 0, 0), right = _cannons[1].At(1080, 900, 0, 0);
        (left.Angle, right.Angle) = (50, 96);
        return new SceneObject("Result", Box.Fill())
        {
            new DimFace().In(Box.Fill()),
            new SceneObject("Column", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
            {
                new Ripples { Color = Palette.Violet.Fade(0.3f), From = 300, To = 1000 }.At(540, 860, 0, 0),
                _rays.At(0, 0, 0, 0), left, right, _paper,
                new PanelFace().At(50, 692, 980, 1076),
                _title.At(40, 170, 1000, 220), _you.Object, _rival.Object,
                new WellFace { Radius = 40 }.At(100, 1146, 880, 190,
                    new Row { Spacing = 70 }.In(Box.Fill(), sof2RewardView.Object, keysRewardView.Object),
                    _consolation.In(Box.Fill(40, 16, 40, 16))),
                claimButton.At(100, 1380, 880, 180), rematchButton.At(280, 1614, 520, 112).Key("duel_rematch"),
                _price.Over(280, 1614),
            },
        };
    }

    protected override void OpenedElement()
    {
        // The result can be taken only once. If none is pending, the window closes before anything
        // is filled in.
        if (DuelResultReporter.ConsumePendingResult() is not { } result)
        {
            HideWindow();
            return;
        }
        _result = result;
        var won = result.PlayerWon;
        (_title.Text, _title.Color) = won ? (Loc.Get("duel_you_win"), Palette.MintHi) : (Loc.Get("duel_you_lose"), Palette.Coral);
        _title.Object.PopIn();
        claimButton.Text = won ? Loc.Get("claim") : Loc.Get("duel_continue");
        // The price lies over the rematch button, so the two are shown and hidden together.
        rematchButton.Object.ActiveSelf = _price.Object.ActiveSelf = result.Opponent != null;
        _rays.Color = won ? Palette.Mint.Fade(0.45f) : Palette.Coral.Fade(0.25f);
        // Centres the rays on the winner's portrait: x is 302 for the player and 778 for the
        // rival.
        _rays.Object.In(won ? _you.X : _rival.X, Side.PortraitY, 0, 0);

        _you.Portrait.ShowPlayer();
        if (result.Opponent is { } opponent) _rival.Portrait.Show(opponent);
        _you.Show(won, Loc.Get("you"), result.PlayerScore, result.ScoringMode);
        // Receives the opposite of the player's outcome, so exactly one side is crowned and the
        // other fades.
        _rival.Show(!won, result.Opponent?.DisplayName ?? "", result.BotScore, result.ScoringMode);
        ShowRewards(result.RewardCoins, won ? result.KeysCollectedThisRun : 0);
        _paper.ActiveSelf = won;
        // Set only on a win, so a crowned rival fires no cannons. The score count takes 2 seconds,
        // so the callback is in place before Crown calls it.
        if (won) _you.Crowned = Celebrate;
    }

    /// <summary>
    /// Follows the ticket currency, so the price is refreshed when tickets are bought while the
    /// result is open.
    /// </summary>
    protected override void Wake() => this.Follow(ShowPrice).Currency(DuelEconomy.TicketKey);

    void ShowPrice() => _price.Show(
        Resolver.Need<IDuelLauncher>().CanAfford ? InfiniteAttemptState.Ticket : InfiniteAttemptState.NoTickets, DuelEconomy.EntryTickets);

    /// <summary>
    /// Runs when the player's wreath appears, not when the window opens, so that the outcome of the
    /// count comes first.
    /// </summary>
    void Celebrate()
    {
        foreach (var cannon in _cannons) cannon.Play();
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.LevelUp);
    }

    void ShowRewards(int coins, int keys)
    {
        // The different delays make the coins pop in first and the keys 0.2 seconds later.
        sof2RewardView.Show(coins, after: 0.5f);
        keysRewardView.Show(keys, after: 0.7f);
        // An early exit has its own text, which takes precedence over the one for an empty reward.
        // With any coin or key the text is blank, because it shares the well with the reward row.
        _consolation.Text = _result.WasPrematureExit ? Loc.Get("duel_left") : coins + keys < 1 ? Loc.Get("duel_no_reward") : "";
    }

    /// <summary>
    /// A side's portrait and score. When the score is counted, the winner's portrait grows and gets a wreath, and the loser's fades.
    /// </summary>
    sealed class Side
    {
        internal const float PortraitY = 650;

        readonly Label _name = new() { Style = Fonts.Label(42), HasTags = false, Shortens = true },
            _score = Fonts.Number(150).Lifted().Says();
        readonly SceneObject _laurel = new Icon("laurel").In(Box.On(0.5f, 0.5f, 444, 444, y: -14)),
            _crown = new Icon(Icons.Crown).In(Box.On(0.5f, 0.5f, 112, 112, y: 176)), _wreath;
        readonly PortraitFace _shade = new() { HasRim = false, Tone = Palette.Abyss0 };
        /// <summary>
        /// Attached to the portrait alone, so the loser's score stays fully opaque.
        /// </summary>
        readonly CanvasGroup _fade = new();

        internal Side(bool isRival, float x)
        {
            (X, Portrait, _name.Color) = (x, new DuelPortrait(isRival, Box.Of(212, 212)), isRival ? Palette.CoralHi : Palette.MintHi);
            _wreath = new SceneObject("Wreath", Box.Of(444, 444), active: false) { _laurel, _crown };
            Object = new SceneObject("Side", Box.At(x, PortraitY, 0, 0))
            {
                _wreath, _shade.In(Box.Of(224, 224)), Portrait.Object.With(_fade),
                _name.At(-220, 246, 440, 56), _score.At(-230, 300, 460, 170),
            };
        }

        internal float X { get; }

        /// <summary>Called when the winner gets the wreath.</summary>
        internal Action? Crowned { get; set; }

        internal DuelPortrait Portrait { get; }

        internal SceneObject Object { get; }

        /// <summary>
        /// Fills the side and starts its count, which ends in Crown or Fade. The loser gets no name
        /// and a smaller, duller score.
        /// </summary>
        internal void Show(bool hasWon, string name, float score, DuelScoringMode mode)
        {
            _name.Text = hasWon ? name : "";
            if (!hasWon)
            {
                (_score.Size, _score.Color) = (104, Palette.Mist);
                _score.Object.Box!.Place -= new Vector2(0, 16);        // align with the winner's baseline
            }
            _score.Text = "0";
            // Last-hit points are whole, so the running value is floored: a count towards 3 shows
            // 0, 1, 2, 3 without fractions. The cubic easing slows towards the end: after 1 of the
            // 2 seconds, a score of 8 has reached 7. Unscaled time keeps the count running while
            // the game is paused.
            _score.Object.Count(0, score, ScoreCountUpDuration, reached =>
                _score.Text = FormatCount.GetFormat(mode == DuelScoringMode.LastHit ? MathF.Floor(reached) : reached))
                .Ease(Ease.CubicOut).Unscaled().Then(hasWon ? Crown : Fade);
        }

        /// <summary>The laurel closes around the portrait, and the crown falls onto it.</summary>
        void Crown()
        {
            _wreath.ActiveSelf = true;
            _laurel.ScaleTo(1, Motion.PopTime).From(1.5f).Ease(Ease.BackOut).Unscaled();
            // The resting place is read before the slide starts, because it is the end of the fall
            // and the start is measured from it, 260 units away.
            var place = _crown.Box!.Place;
            // The wreath swells only after the crown has landed.
            _crown.Box.SlideTo(place, CrownFall).From(place + new Vector2(0, 260)).Ease(Ease.QuadIn).Unscaled()
                .Then(() => Swell.Play(_wreath));
            Portrait.Object.ScaleTo(AvatarTweenScale, AvatarTweenDuration).Ease(Ease.BackOut).Unscaled();
            // Told as the animations start, so the cannons fire while the crown is still falling.
            Events.Tell(Crowned);
        }

        void Fade() => _fade.FadeTo(LoserAlpha, LoserFadeDuration).Ease(Ease.SineInOut).Unscaled();
    }

    sealed class Reward
    {
        readonly Label _count = Fonts.Number(96).Says();

        internal Reward(string currency) =>
            Object = new Row { Spacing = 24 }.In(Box.Fit(),
                new Icon(CurrencyIcons.Of(currency)).In(Box.Of(116, 116)), _count.In(Box.Fit()));

        internal SceneObject Object { get; }

        /// <summary>
        /// A count of zero hides the entry, which leaves the row to the other one. Otherwise the
        /// scale starts at zero, so the entry stays invisible until its delay is over.
        /// </summary>
        internal void Show(int count, float after)
        {
            (Object.ActiveSelf, _count.Text, Object.Scale) = (count > 0, FormatCount.GetFormat((double)count), Vector3.Zero);
            if (count > 0) Object.ScaleTo(1, Motion.PopTime).Ease(Ease.BackOut).After(after).Unscaled();
        }
    }
}
