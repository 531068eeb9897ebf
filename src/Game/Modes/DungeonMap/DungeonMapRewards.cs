using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>The reward paid for a won run.</summary>
/// <param name="Chest">Name of the chest in the parameters.</param>
/// <param name="Prizes">The prizes, with the bonus copies last.</param>
/// <param name="RedCopies">How many of the bonus copies were earned by red stages.</param>
/// <param name="BonusCardId">Id of the card that received the bonus; -1 if there was none.</param>
public sealed record DungeonMapRewardGrant(
    string Chest, IReadOnlyList<PrizeInformation> Prizes, int BonusCopies, int RedCopies, int BonusCardId)
{
    public string ChestView => DungeonMapRewards.ViewOf(Chest);
}

/// <summary>
/// Pays the rewards of won runs: a chest, and copies of the card closest to its next level. The tutorial run pays only a chest, once.
/// </summary>
public sealed class DungeonMapRewards(DungeonMapManager manager)
{
    /// <summary>The chest for a run started now.</summary>
    public string NextChest => manager.Today.winsToday < 1 ? Config.FirstWinChest : Config.NextWinChest;

    DungeonMapRewardsConfig Config => manager.Config.Rewards;

    public static string ChestId(string chest) =>
        chest switch { "Common" or ModeChest.Common => ModeChest.Common, ModeChest.Rare => chest, _ => ModeChest.Epic };

    public static string ViewOf(string chest) => DungeonRewards.ToChestView(ChestId(chest));

    /// <summary>Pays a chest. Without a card collection it is empty.</summary>
    public static DungeonMapRewardGrant GrantChest(string chest, int bonusCopies, int redCopies)
    {
        var prizes = ModeChest.Grant(ChestId(chest));
        if (bonusCopies <= 0 || CardsManager.Instance is not { } cards || MostReadyOpenedCard(cards) is not (>= 0 and var id))
            return new DungeonMapRewardGrant(chest, prizes, BonusCopies: 0, redCopies, BonusCardId: -1);
        cards.AddCard(id, bonusCopies);
        cards.SaveCard();
        var card = cards.GetCardConfig(id);
        prizes.Add(new PrizeInformation(PrizeType.CARD, card.cardName, card.cardSprite, bonusCopies, id));
        return new DungeonMapRewardGrant(chest, prizes, bonusCopies, redCopies, id);
    }

    /// <summary>
    /// The owned card that needs the fewest copies for its next level. Cards that need none are chosen only if there is no other. -1 if
    /// none is owned.
    /// </summary>
    public static int MostReadyOpenedCard(CardsManager cards) => Enumerable.Range(0, cards.configCards.Length).Where(cards.CardOpened)
        .OrderBy(id => cards.Standing(id) is { CanUpgrade: false } card ? card.Needed - card.Copies : int.MaxValue).FirstOrDefault(-1);

    /// <summary>Pays the reward; null if the run has earned none. The caller must store the end of the run within the same frame.</summary>
    public DungeonMapRewardGrant? Grant(DungeonMapRun run)
    {
        var (data, state) = (manager.Progress.Data, run.State);
        if (!run.IsWon || (state.tutorial && data.tutorialChestGiven)) return null;
        if (state.tutorial)
        {
            data.tutorialChestGiven = true;
            return GrantChest(manager.Config.Tutorial.Chest, bonusCopies: 0, redCopies: 0);
        }
        var red = Config.RedCopies(state.redCleared);
        return GrantChest(state.rewardChest != "" ? state.rewardChest : NextChest, Config.BaseCopies + red, red);
    }
}
