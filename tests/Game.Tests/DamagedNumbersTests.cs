/*
 * Builds a save with cards, upgrades, quests, daily modes and a map run in it, overwrites its
 * numbers with one bad value, and then plays on from it. Played makes the files, the Numbers
 * pattern picks what is replaced, and the test starts a lobby over the result. Getters are checked
 * for sane ranges first; after that rewards, purchases and a run must still work.
 */
using System.Text.RegularExpressions;
using Spindrift.LiveOps;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Modes;

namespace Spindrift.Tests;

/// <summary>A save that can be read, but with every number in it out of range.</summary>
public sealed partial class DamagedNumbersTests
{
    /// <summary>
    /// Looked up at each use, because Played and the test run different games, each with its own
    /// modes.
    /// </summary>
    static DailyMode[] Modes => Array.ConvertAll([TestDaily.Infinite, TestDaily.TimeAttack, TestDaily.Duel], TestDaily.Mode);

    [Theory]
    [InlineData(-7)]
    [InlineData(int.MaxValue)]
    public void No_count_level_or_index_of_a_damaged_save_keeps_the_player_from_anything(int number)
    {
        var files = Played();
        // The pattern takes whole numbers of up to nine digits, so with -7
        // {"level":3,"at":1234567890,"x":1.5} becomes {"level":-7,"at":1234567890,"x":1.5}. Longer
        // numbers and fractions stay as they are.
        foreach (var name in files.Names().Where(static name => name.StartsWith("preferences.", StringComparison.Ordinal)
            || name.StartsWith("ud.", StringComparison.Ordinal))) files[name] = Numbers().Replace(files[name], $"{number}");

        using var shop = new TestShop(files, scene: LobbyContext.Name);
        OpenChests();
        var (cards, workshop, quests) = (CardsManager.Instance!, Resolver.Need<WorkshopProgress>(), Resolver.Need<DailyQuestsManager>());
        Assert.All(Enumerable.Range(0, cards.configCards.Length), id => Assert.True(cards.Standing(id) is { Level: >= 0, Copies: >= 0 }));
        Assert.NotEmpty(cards.GetPocketCardConfigs());
        // Only a negative level fails here; a level of int.MaxValue is accepted.
        Assert.InRange(workshop.Level(RunUpgrades.WorkshopDamage), 0, int.MaxValue);
        Assert.InRange(workshop.PrizesReached, 0, workshop.Prizes.Count);
        Assert.NotEmpty(quests.GetCurrentDayState()!.quests);
        foreach (var mode in Modes) mode.Rewards.Claim(mode.WinTheDay());
        Assert.True(Delver.Map.HasRun);
        // The count is read again in each round, as a purchase may change the list.
        for (var offer = 0; offer < Delver.State.shop.offers.Count; offer++) Delver.Map.Buy(offer);
        Home.Play(shop.Game);
    }

    /// <summary>The save of a player who has something of everything that is counted.</summary>
    static MemoryStorage Played()
    {
        var files = new MemoryStorage();
        using var player = new Delver(files);
        // The chests come first, since they bring the cards that the loop below can upgrade.
        OpenChests();
        var (cards, quests) = (CardsManager.Instance!, Resolver.Need<DailyQuestsManager>());
        for (var id = 0; id < cards.configCards.Length; id++)
            if (cards.Standing(id).CanUpgrade) cards.UpgradeCard(id);
        cards.SetReplaceCard(cardIndex: 0, slotIndex: 0);
        Resolver.Need<IGlobalVariables>().SetNextUpgradeParameter(RunUpgrades.WorkshopDamage.upgradekey, save: true);
        Resolver.Need<IPrefs>().SetInt(TutorialManager.StepsKey, 1);
        quests.ClaimLoginCalendar();
        quests.ClaimDailyPickup(doubledByAd: false);
        foreach (var mode in Modes) mode.WinTheDay();
        Assert.True(Delver.Map.StartAttempt());
        Delver.Clear("start", mana: 100);
        Resolver.Need<ChestHaul>().Begin();
        // Writes everything out while the game still runs, so that the files hold what was done
        // above.
        Saving.Now();
        return files;
    }

    /// <summary>
    /// Used on the sound game to fill the save and on the damaged one to show that every chest type
    /// still gives something.
    /// </summary>
    static void OpenChests()
    {
        foreach (var type in Enum.GetValues<ChestType>())
            for (var i = 0; i < 5; i++) Assert.NotEmpty(ChestPrizes.Grant(type));
    }

    /// <summary>Whole numbers, also those in records that are stored as texts.</summary>
    [GeneratedRegex("""(?<=[:\[,] ?"?)-?\d{1,9}(?="?[,}\]])""")]
    private static partial Regex Numbers();
}
