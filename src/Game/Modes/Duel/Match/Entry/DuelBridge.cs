/*
 * Takes a duel from the choice of a rival to the launch of its level. BeginSearch and BeginRematch
 * both end in Search, which needs a ticket, leaves the rival in a shared slot for
 * ConsumePendingOpponent and opens the search popup. ChargeEntryFee then takes the ticket, and
 * StartDuel hands the rival and new rings to DuelLaunch. The charge stays open until either a duel
 * is constructed, which settles it and spawns the bot, or the launch fails, which returns ticket
 * and stake.
 */
using Spindrift.Leaderboards;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>
/// Manages the start of a duel: whether the mode is unlocked, the choice of rival, the search, the ticket, and the launch of the level.
/// </summary>
public sealed class DuelBridge : IDuelUnlockGate, IDuelOpponentProvider, IDuelLauncher
{
    public const int DefaultUnlockRuns = 8, LegacyUnlockLevel = 4;
    public const string FirstTicketPrefsKey = "duel_first_ticket_granted";

    sealed class Shared
    {
        /// <summary>
        /// A field rather than a property, because Take needs a ref to it.
        /// </summary>
        public DuelOpponent? ForPopup;
        public Action? Starting;
    }

    readonly IGlobalVariables _variables;
    readonly IInGameEntry _entry;

    /// <summary>Whether a ticket was taken for a duel that has not yet begun.</summary>
    bool _isCharged;

    public DuelBridge(IGlobalVariables globalVariables, IInGameEntry inGameEntry)
    {
        (_variables, _entry) = (globalVariables, inGameEntry);
        // Each instance subscribes for itself, so a second one would call DuelBotSpawner.Spawn
        // twice for the same duel.
        DuelLevelManager.OnConstructed += SpawnBot;
        DuelLevelManager.OnOfferAvailable += ShowOffersPopup;
        DuelLaunch.Current.Failed += GiveEntryBack;
    }

    /// <summary>Raised by each call of <see cref="StartDuel"/>, even if that is refused.</summary>
    public static event Action OnStarting
    {
        add => Game.Shared<Shared>().Starting += value;
        remove => Game.Shared<Shared>().Starting -= value;
    }

    public static int UnlockRuns => DuelTuning.Block.GetInt("unlockRuns", DefaultUnlockRuns);

    /// <summary>
    /// False without parameters, so an empty block keeps the mode locked.
    /// </summary>
    public bool FeatureEnabled => DuelTuning.Block.GetBool("enabled", false);

    /// <summary>Whether the mode is unlocked. When this is first true, a player without tickets receives one.</summary>
    public bool IsUnlocked
    {
        get
        {
            var opened = new PlayerData.OneTimeFlag(FirstTicketPrefsKey);
            if (!FeatureEnabled) return false;
            var levels = Resolver.Find<SimpleLevelManager>();
            if (!ModeUnlock.IsReached(DuelTableConfig.BlockKey, levels, UnlockRuns, LegacyUnlockLevel + 1, opened.IsSet)) return false;
            // TrySet comes first, so the flag is used up even if the player already has a ticket;
            // running out later doesn't bring the gift.
            if (opened.TrySet() && !CanAfford) _variables.For("duel").AddCurrency(DuelEconomy.TicketKey, 1, save: true);
            return true;
        }
    }

    public bool CanAfford => DuelEconomy.CanEnter(_variables);

    public int EntryTickets => DuelEconomy.EntryTickets;

    public bool CanStartDuel => _entry.CanEnterInGame;

    public static DuelOpponent? ConsumePendingOpponent() => Take(ref Game.Shared<Shared>().ForPopup);

    public static LevelRingsModel? ConsumePendingDuelModel() => DuelLaunch.Current.Take();

    public static DuelOpponent? ConsumePendingDuelOpponent() => Take(ref DuelLaunch.Current.Opponent);

    public DuelOpponent PickOpponent()
    {
        var opponent = RatedPlayer() ?? Persona();
        DuelBotSwing.TryApply(ref opponent);
        return opponent;
    }

    public void OpenTicketShop() => TicketShopPopup.Show(TicketShopKind.Duel);

    public void BeginSearch() => Search(rematch: null);

    public void BeginRematch(DuelOpponent opponent)
    {
        // Search applies the swing only through PickOpponent, so a rematch needs it here.
        DuelBotSwing.TryApply(ref opponent);
        Search(opponent);
    }

    /// <summary>
    /// Doesn't check the balance; Search has only tested it. OnEntry also counts the stake against
    /// today's net: with default settings and no recorded income, 0.6 × 100 = 60.
    /// </summary>
    public void ChargeEntryFee()
    {
        _isCharged = true;
        _variables.For("duel").SubtractCurrency(DuelEconomy.TicketKey, EntryTickets, save: true);
        DuelStake.OnEntry();
    }

    public void StartDuel(DuelOpponent opponent)
    {
        Events.Tell(Game.Shared<Shared>().Starting);
        if (!CanStartDuel)
        {
            DebugConsole.Log("DuelBridge.StartDuel ignored - scene loading in progress", LogLevel.Error);
            return;
        }
        try
        {
            // Set before the rings are generated; if that throws, GiveEntryBack clears the rival
            // again.
            DuelLaunch.Current.Opponent = opponent;
            DuelLaunch.Current.Start(DuelLaunch.Generate());
        }
        catch
        {
            DuelLaunch.Current.NotifyLaunchFailed();
            throw;
        }
    }

    static DuelOpponent? Take(ref DuelOpponent? slot)
    {
        (var taken, slot) = (slot, null);
        return taken;
    }

    /// <summary>A player from the online ratings, with the strength of their rating.</summary>
    static DuelOpponent? RatedPlayer()
    {
        if (Resolver.Find<DuelTable>()?.RatingLeaderboard.PickOpponent(DuelRating.Current) is not { } player) return null;
        // Capped before the cast, so that a score beyond the int range can't wrap to a negative
        // rating.
        var rating = (int)Math.Min(player.score, int.MaxValue);
        // The strength is clamped but the rating shown is not: against a player at 1000, a rival
        // at 1200 gives 10^(200/400) = 3.16, limited to 2.
        return new DuelOpponent
        {
            DisplayName = player.displayName != "" ? player.displayName : Loc.Get("player"),
            AvatarUrl = player.avatarUrl,
            IsRealPlayer = true,
            BotFixedDamagePerHit = DuelBotSwing.DamagePerHit(DuelRating.StrengthFor(rating)),
            Rating = rating,
        };
    }

    /// <summary>One of the league's bots, with the strength shown there.</summary>
    static DuelOpponent Persona()
    {
        var config = Resolver.Find<LeaderboardManager>()?.Config;
        var pool = config?.BotPersonaPool ?? [];
        var persona = pool.Count > 0 ? pool[Dice.Range(0, pool.Count)] : null;
        // Average throws on an empty pool, so the mean is 0 then, which leads to strength 1 and a
        // rival equal to the player.
        var mean = persona is null ? 0 : pool.Average(static bot => bot.showcaseLoadout.displayDps);
        // A bot with 30 DPS in a pool averaging 20 gets strength 1.5, and ForBot rates it 400 ×
        // log10(1.5), about 70 points above the player.
        var strength = mean > 0 ? persona!.showcaseLoadout.displayDps / mean : 1;
        return new DuelOpponent
        {
            DisplayName = persona is { name.Length: > 0 } ? persona.name : "Rival",
            Avatar = config?.GetAvatarSprite(persona?.avatar),
            CountryFlag = config?.GetFlagSprite(persona?.countryFlag),
            BotFixedDamagePerHit = DuelBotSwing.DamagePerHit(strength),
            Rating = DuelRating.ForBot(strength),
        };
    }

    static void ShowOffersPopup()
    {
        if (DuelUpgradeOffersWindow.Current is { } open) open.RefreshWithNewOffer();
        else BehaviourMenuWindows.Show<DuelUpgradeOffersWindow>();
    }

    void Search(DuelOpponent? rematch)
    {
        if (!CanAfford)
        {
            OpenTicketShop();
            return;
        }
        // Filled before the popup is shown, so that the rival is there when it opens. No ticket is
        // taken yet.
        Game.Shared<Shared>().ForPopup = rematch ?? PickOpponent();
        DuelWindows.Show(DuelSearchPopupController.Link);
    }

    void SpawnBot()
    {
        // The duel has begun, so a failure reported later must not return the ticket. This holds
        // even if no rival is found below.
        _isCharged = false;
        if (S.DI<DuelLevelManager>() is { CurrentOpponent: { } rival } level)
            DuelBotSpawner.Spawn(RunScene.Ball, level, rival.BotFixedDamagePerHit);
    }

    void GiveEntryBack()
    {
        // Cleared even if nothing was charged, or the rival would linger until the next launch.
        ConsumePendingDuelOpponent();
        if (!_isCharged) return;
        // Reset so that a second failure can't return the same ticket twice.
        _isCharged = false;
        _variables.For("duel").AddCurrency(DuelEconomy.TicketKey, EntryTickets, save: true);
        DuelStake.TakeEntryBack();
    }
}
