using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>What a won run has paid.</summary>
/// <param name="Chest">As the parameters call it.</param>
/// <param name="Prizes">The bonus copies come last.</param>
/// <param name="RedCopies">The part of the bonus that red stages have earned.</param>
/// <param name="BonusCardId">-1 without a bonus.</param>
public sealed record DungeonMapRewardGrant(
    string Chest, IReadOnlyList<PrizeInformation> Prizes, int BonusCopies, int RedCopies, int BonusCardId)
{
    public string ChestView => DungeonMapRewards.ViewOf(Chest);
}

/// <summary>A win pays a chest, and copies of the card that is closest to its next level. The guided run pays a chest, once.</summary>
public sealed class DungeonMapRewards(DungeonMapManager manager)
{
    /// <summary>Of a run that begins now.</summary>
    public string NextChest => manager.Today.winsToday < 1 ? Config.FirstWinChest : Config.NextWinChest;

    DungeonMapRewardsConfig Config => manager.Config.Rewards;

    public static string ChestId(string chest) =>
        chest switch { "Common" or ModeChest.Common => ModeChest.Common, ModeChest.Rare => chest, _ => ModeChest.Epic };

    public static string ViewOf(string chest) => DungeonRewards.ToChestView(ChestId(chest));

    /// <summary>Without a collection of cards it is empty.</summary>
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

    /// <summary>The owned card that lacks the fewest copies; one that lacks none only if all do. -1 when none is owned.</summary>
    public static int MostReadyOpenedCard(CardsManager cards) => Enumerable.Range(0, cards.configCards.Length).Where(cards.CardOpened)
        .OrderBy(id => cards.Standing(id) is { CanUpgrade: false } card ? card.Needed - card.Copies : int.MaxValue).FirstOrDefault(-1);

    /// <summary>Null when the run has earned nothing. Whoever calls it stores the end of the run within the same frame.</summary>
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
