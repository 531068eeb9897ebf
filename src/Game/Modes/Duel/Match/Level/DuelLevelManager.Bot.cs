using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>Controls the rival's ball: its strong and weak phases, and its cards.</summary>
public sealed partial class DuelLevelManager
{
    const int RingsPerPhase = 3, RingsPerBotAbility = 5;
    const float WeakMultiplierMin = 0.8f, WeakMultiplierMax = 0.95f, StrongMultiplierMin = 1.15f, StrongMultiplierMax = 1.5f;

    /// <summary>If the player has this many times the rival's points, the strong phase is limited.</summary>
    const float ClearLead = 1.2f, StrongMultiplierMaxWhenPlayerAhead = 1.2f;

    DuelBotUpgradeSettings _botUpgradeSettings;
    bool _strongPhase;

    public PlayerController? Bot { get; private set; }

    public DuelBotUpgrades? BotUpgrades { get; private set; }

    public static void UpgradeBotCard(OfferCard? card)
    {
        if (card is not { cardUpgradeBase: { Length: > 0 } steps }) return;
        steps[Dice.Range(0, steps.Length)]++;
        card.cardUpgradeCount++;
    }

    /// <summary>Registers the rival's ball. Balls pass through each other and only hit rings.</summary>
    public void RegisterBot(PlayerController bot)
    {
        Bot = bot;
        if (_botUpgradeSettings.Enabled && ControlButtonController.Instance is { } buttons)
            BotUpgrades = new DuelBotUpgrades(_botUpgradeSettings, bot, buttons.DamageButton, buttons.IncomeButton, CurrentOpponent);
    }

    public void FlipBotPowerPhase()
    {
        if (Bot is null || !_botUpgradeSettings.PowerWaves) return;
        _strongPhase = !_strongPhase;
        Bot.DuelBotDamageMultiplier = _strongPhase
            ? Dice.Range(StrongMultiplierMin, PlayerScore > ClearLead * BotScore ? StrongMultiplierMaxWhenPlayerAhead : StrongMultiplierMax)
            : Dice.Range(WeakMultiplierMin, WeakMultiplierMax);
    }

    /// <summary>Gives the rival a card from the player's deck, or upgrades it.</summary>
    public void GrantRandomBotAbility()
    {
        if (Bot is null || CardsManager.Instance is not { } collection) return;
        collection.GetOfferCard(out var balls, out var trails, out var boosts);
        OfferCard[] deck = [.. balls, .. trails, .. boosts];
        if (deck.Length == 0) GrantCatalogBotAbility();
        else GiveBot(deck[Dice.Range(0, deck.Length)]);
    }

    /// <summary>Gives the rival a random card that the player could have unlocked by now.</summary>
    public void GrantCatalogBotAbility()
    {
        if (Bot is not { } bot || CardsManager.Instance is not { } collection) return;
        var runs = Resolver.Need<IGlobalVariables>().GetCampaignRunsCount();
        var lacking = Array.FindAll(collection.configCards, config => config.unlockLevel <= runs && !bot.HasCardAbility(config.cardID));
        if (lacking.Length > 0) GiveBot(collection.BuildFreshOfferCard(lacking[Dice.Range(0, lacking.Length)], level: 0));
    }

    /// <summary>Gives the rival a card, or upgrades it if it has that already.</summary>
    public void GiveBot(OfferCard card)
    {
        var id = card.cardConfig.cardID;
        if (Bot!.GetCardData(id) is { } carried)
        {
            UpgradeBotCard(card = carried);
            Bot.UpdateCardAbility(id);
        }
        else
        {
            Bot.AddCardAbility(card);
            Events.Tell(Heard.BotAbilityGranted, card);
        }
        Events.Tell(Heard.BotPerkApplied, card);
    }

    void ResetBot()
    {
        Bot?.Object.Destroy();
        (Bot, BotUpgrades, _botUpgradeSettings, _strongPhase) = (null, null, DuelBotUpgradeSettings.Load(), false);
    }
}
