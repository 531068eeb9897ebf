using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.Tests;

/// <summary>The whole game in its lobby.</summary>
sealed class WorkshopPlay : IDisposable
{
    /// <param name="invent">Makes the player, before the lobby is there.</param>
    public WorkshopPlay(IStorage? files = null, Action? invent = null)
    {
        Game = TestGame.Start(new Devices { Storage = files ?? new MemoryStorage() });
        new SpindriftApp { Scene = LobbyContext.Name, Loaded = invent }.BeginAndLoad();
        Game.Step(2);
    }

    public TestGame Game { get; }

    public static WorkshopProgress Progress => Resolver.Need<WorkshopProgress>();

    public static BarWorkshop Page => BarWorkshop.Instance!;

    public static CoreUpgradesPrize? ShownPrize => OpenPopups.Current.TopWindow as CoreUpgradesPrize;

    public static long Coins
    {
        get => Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Coins);
        set => Resolver.Need<IGlobalVariables>().SetCurrency(Currency.Coins, value);
    }

    /// <summary>Somebody who has these levels, and was paid their prizes.</summary>
    public static Action Player(int damage, int income, long coins, int runs = 7) => () =>
    {
        var variables = Resolver.Need<IGlobalVariables>();
        variables.SetCommonWorldKeys("W1", "LVL1", runs, save: true);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopDamage.upgradekey, damage);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopIncome.upgradekey, income);
        while (Progress.IsPrizeDue) Progress.Claim();
        Coins = coins;
    };

    public void Open(LobbyTab tab = LobbyTab.Workshop)
    {
        BarController.Instance!.Press(tab);
        Game.Step(2);
    }

    public void Dispose() => Game.Dispose();
}
