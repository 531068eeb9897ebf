/*
 * Holds the state of one duel and moves it from ResetForDuel to Resolve. Rings must be set before
 * ResetForDuel, which clears the last match, prepares both balls and sets IsActive. Update then
 * moves the rings and checks for escapes and crushed balls, and CalculateCurrentRing advances to
 * the next ring and triggers offers, phases and rival cards. Resolve runs its body once per duel:
 * it stops play, picks the winner, pays the prize, tells the listeners and removes the rival.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>
/// Runs a duel: two balls in one set of rings, until no rings are left, a ball is crushed or the player leaves. The side with more points
/// wins.
/// </summary>
public sealed partial class DuelLevelManager : Component, IRingLevelOwner, ISceneComponent
{
    const int RingsPerOffer = 5, KeysCollectedCap = 50;

    public static readonly Color PlayerTint = Palette.Mint, BotBaseTint = Palette.Coral;

    public required PlayerController m_player;
    public required Label m_textRingHP;

    /// <summary>
    /// Cards offered in this match by card ID, from which UpdateCardAbility can add one that the
    /// ball does not hold yet.
    /// </summary>
    readonly Dictionary<int, OfferCard> _duelOfferCards = [];
    DuelScoringSettings _scoring;
    bool _resolved, _stunShockwave, _stunLightingChain, _playerInitialized;
    int _keysCollectedThisMatch;

    /// <summary>Rings broken or escaped by either ball. Card offers, the rival's phases and its cards depend on this.</summary>
    int _ringChanges;

    public bool IsActive { get; private set; }

    /// <summary>Index of the innermost ring with hit points left; -1 once all are gone.</summary>
    public int CurrentRingID { get; private set; }

    /// <summary>
    /// Null once all rings are gone, and also when the ring set is empty, since index 0 is then out
    /// of range.
    /// </summary>
    public Ring? CurrentRing => CurrentRingID >= 0 && CurrentRingID < Rings.Length ? Rings[CurrentRingID] : null;

    /// <summary>
    /// With 20 rings, index 7 means 7 cleared, and -1 means all 20.
    /// </summary>
    public int RingsCleared => CurrentRingID < 0 ? Rings.Length : CurrentRingID;

    public float PlayerDuelDamage { get; private set; }

    public float BotDuelDamage { get; private set; }

    public float PlayerScore { get; private set; }

    public float BotScore { get; private set; }

    public DuelScoringMode ScoringMode => _scoring.Mode;

    public DuelOpponent? CurrentOpponent { get; private set; }

    public Vector3 PlayerPosition => m_player.Position;

    public int RefreshGemUsesThisMatch { get; private set; }

    public int ObtainAllGemUsesThisMatch { get; private set; }

    public static bool IsCrushed(float ringScale, float ballScale) => RingRow.IsCrushed(ringScale, ballScale);

    /// <summary>On equal points the damage decides; if that is equal too, the player wins.</summary>
    public static bool DecidePlayerWon(bool prematureExit, float playerScore, float botScore, float playerDamage, float botDamage) =>
        !prematureExit && (playerScore == botScore ? playerDamage >= botDamage : playerScore > botScore);

    /// <summary>Starts a duel in the rings already built, against the prepared rival.</summary>
    public void ResetForDuel()
    {
        CurrentRingID = _ringChanges = _keysCollectedThisMatch = RefreshGemUsesThisMatch = ObtainAllGemUsesThisMatch = 0;
        PlayerDuelDamage = BotDuelDamage = PlayerScore = BotScore = 0;
        _resolved = _stunShockwave = _stunLightingChain = false;
        (_scoring, CurrentOpponent) = (DuelScoringSettings.Load(), DuelBridge.ConsumePendingDuelOpponent());
        _duelOfferCards.Clear();
        ResetBot();

        Resolver.Need<IGlobalVariables>().SetCurrency(Currency.Cash, GameManager.SStartCash);
        ControlButtonController.Instance?.ResetSkinViewsForDuel();
        ControlButtonController.Instance?.ClearRunBoosts();
        LevelInfoController.Instance?.Hide();
        LevelInfoController.Instance?.SetBombTimerAllowed(false);
        for (var i = 0; i < Rings.Length; i++)
        {
            Rings[i].Initialize(Rings[i].BakedHP, i, this);
            Rings[i].Active(true);
        }
        Rings.ShowDepths(0);
        PreparePlayer();
        UpdateDisplayRingHPs();
        // Set before the listeners are told, so that BallInPlay already returns the ball to them.
        IsActive = true;
        Events.Tell(Heard.Constructed);
    }

    /// <summary>
    /// Listeners receive both totals, not the amount added.
    /// </summary>
    public void AddScore(bool isBot, float amount)
    {
        if (isBot) BotScore += amount;
        else PlayerScore += amount;
        Events.Tell(Heard.ScoreChanged, PlayerScore, BotScore);
    }

    /// <summary>Counts a key, to be paid if the player wins.</summary>
    public void GrantEscapeKey() => _keysCollectedThisMatch = Math.Min(KeysCollectedCap, _keysCollectedThisMatch + 1);

    /// <summary>
    /// A later card with the same ID replaces the earlier one.
    /// </summary>
    public void RegisterDuelOfferCard(OfferCard card) => _duelOfferCards[card.cardConfig.cardID] = card;

    public void RegisterRefreshGemUse() => RefreshGemUsesThisMatch++;

    public void RegisterObtainAllGemUse() => ObtainAllGemUsesThisMatch++;

    /// <summary>
    /// Leaving loses the duel whatever the score. After the duel is decided this does nothing.
    /// </summary>
    public void PrematureExit() => Resolve(prematureExit: true);

    /// <summary>
    /// Must run after a ring has gone, once per ring, because each call counts as one ring change.
    /// </summary>
    public void CalculateCurrentRing()
    {
        CurrentRingID = Rings.FirstStanding();
        if (_resolved) return;
        Rings.ShowDepths(CurrentRingID);
        var isOver = CurrentRingID < 0;
        // Offers come at changes 5, 10, 15 and so on, but not when that change removed the last
        // ring, as no play would be left to use the card.
        if (++_ringChanges % RingsPerOffer == 0 && !isOver) Events.Tell(Heard.OfferAvailable);
        if (_ringChanges % RingsPerPhase == 0) FlipBotPowerPhase();
        if (_ringChanges % RingsPerBotAbility == 0) GrantRandomBotAbility();
        // Comes last because resolving destroys the rival and clears Bot.
        if (isOver) Resolve(prematureExit: false);
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(DuelLevelManager), this);

    protected override void Update()
    {
        if (!IsActive || Time.Delta <= 0) return;
        // Either stun holds the rings still, while escapes and crushed balls are still checked.
        if (!_stunShockwave && !_stunLightingChain) Rings.Process(CurrentRingID);
        // The player is tested first, so if both balls have left the same ring, the player gets
        // the escape and the rival is tested against the next ring.
        TryEscapeCurrentRing(m_player);
        if (Bot != null) TryEscapeCurrentRing(Bot);
        // An escape from the last ring resolves the duel and clears Bot, so the active state is
        // read again before each later step.
        if (IsActive) CheckCrushedBalls();
        if (IsActive) BotUpgrades?.Tick(Time.Delta, PlayerScore, BotScore);
    }

    protected override void Destroyed()
    {
        // Resolve has already cleared IsActive, so a decided duel is not reported as abandoned
        // too.
        if (IsActive && !Game.IsQuitting) Events.Tell(Heard.Abandoned);
        IsActive = false;
    }

    void PreparePlayer()
    {
        // The ball is initialised for the first duel only; later duels reset the same ball.
        if (_playerInitialized) m_player.ResetPlayer();
        else m_player.InitializeAsDuelBot(this);
        _playerInitialized = true;
        m_player.ResetCardAbilities();
        m_player.Activate(true);
        m_player.SetGravityScale(1);
        m_player.SetPowerTint(PlayerTint);
    }

    /// <summary>Removes the ring for both balls when one escapes it.</summary>
    void TryEscapeCurrentRing(PlayerController ball)
    {
        if (CurrentRing is not { } ring || !ring.IsLeftBy(ball)) return;
        ring.Dissolve();
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.RingGone);
        // The point and the key are recorded before CalculateCurrentRing, because that call can
        // end the duel, and Resolve reads both.
        if (_scoring is { Mode: DuelScoringMode.LastHit, EscapeScores: true }) AddScore(ball.IsDuelBot, 1);
        if (!ball.IsDuelBot) GrantEscapeKey();
        CalculateCurrentRing();
        UpdateDisplayRingHPs();
    }

    void CheckCrushedBalls()
    {
        if (CurrentRing is not { } ring) return;
        // If the ring would crush both balls, only the player's is shattered. This does not pick
        // the winner: Resolve still compares points, so the crushed side can win.
        var crushed = IsCrushed(ring.Scale, m_player.Scale) ? m_player : Bot != null && IsCrushed(ring.Scale, Bot.Scale) ? Bot : null;
        if (crushed is null) return;
        ring.Snap(shut: true);
        crushed.Shatter();
        Resolve(prematureExit: false);
    }

    /// <summary>Ends the duel. The prize and everything recorded by listeners change within this frame.</summary>
    void Resolve(bool prematureExit)
    {
        // Keeps the prize from being paid twice when a second ending arrives, such as leaving
        // after the last ring.
        if (_resolved) return;
        (_resolved, IsActive) = (true, false);
        m_player.Activate(false);
        UpdateDisplayRingHPs();
        LevelInfoController.Instance?.Hide();

        var won = DecidePlayerWon(prematureExit, PlayerScore, BotScore, PlayerDuelDamage, BotDuelDamage);
        // A ball flies free only when no ring is left to hold it, so not after a crush or an early
        // exit with rings standing.
        if (CurrentRingID < 0) (won ? m_player : Bot)?.FlyFree();
        // A loss pays nothing, and the stake methods are not called at all.
        var (coins, keys) = won ? (DuelStake.PayoutForWin(), DuelStake.TakeKeys(_keysCollectedThisMatch)) : (0, 0);
        var variables = Resolver.Need<IGlobalVariables>().For("duel");
        if (coins > 0) variables.AddCurrency(DuelEconomy.RewardCurrencyKey, coins, save: true);
        if (keys > 0) variables.AddCurrency(Currency.Keys, keys, save: true);
        // Sent after the currencies are added, so listeners read balances that include the prize.
        Events.Tell(Heard.Resolved, new DuelResult(
            won, PlayerDuelDamage, BotDuelDamage, PlayerScore, BotScore, ScoringMode, keys, coins, coins, prematureExit, CurrentOpponent));
        Bot?.Object.Destroy();
        Bot = null;
    }
}
