/*
 * Hands the base class a method that enriches the player, then presses through the lobby's tabs,
 * sweeping popups away, and finishes only when no save is running and no popup is open. The
 * enriching method is static and touches no lobby, so VeteranSave can use it too.
 */
using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.Bench;

/// <summary>The lobby of somebody who has played for a month, without a window.</summary>
sealed class VeteranLobby : HeadlessGame
{
    internal VeteranLobby() : base(LobbyContext.Name, PlayAMonth)
    {
        // Home is among the enum's values already; appending it makes the walk end there.
        foreach (var tab in Enum.GetValues<LobbyTab>().Append(LobbyTab.Home))
        {
            BarController.Instance!.Press(tab);
            // The sweeps come at frames 0, 20 and so on up to 220, so a popup that opens in the
            // last frames of the last tab stays for the check below.
            for (var i = 0; i < 240; i++)
            {
                // Such a player is greeted by everything at once.
                if (i % 20 == 0) OpenPopups.Current.CloseAll();
                PlayFrame();
            }
        }
        RaiseBanner();
        while (Saving.IsBusy) PlayFrame();
        if (OpenPopups.Current.IsAnyOpen) throw new InvalidOperationException("a popup covers the lobby");
    }

    /// <summary>Gives the loaded player what a month brings.</summary>
    internal static void PlayAMonth()
    {
        const int Runs = 450, Levels = 200, Workshop = 38;
        var variables = Resolver.Need<IGlobalVariables>();
        variables.SetCommonWorldKeys("W1", $"LVL{Runs}", Runs, save: true);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopDamage.upgradekey, Workshop);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopIncome.upgradekey, Workshop);
        variables.SetCurrency(Currency.Coins, 8420);
        variables.SetCurrency(Currency.Gems, 250);
        variables.SetCurrency(Currency.Keys, 14);
        foreach (var level in Resolver.Need<SimpleLevelManager>().Levels.Take(Levels)) level.Complete();
        var cards = CardsManager.Instance!;
        // Cards are added by their index in the configuration, and saved once after the loop.
        for (var i = 0; i < cards.configCards.Length; i++) cards.AddCard(i, 20);
        cards.SaveCard();
    }
}
