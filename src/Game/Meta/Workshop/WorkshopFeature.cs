using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Adds the workshop with its permanent upgrades and prizes.</summary>
sealed class WorkshopFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("workshop", static () => Opened(damage: 26, income: 21, coins: 2420, leavesPrize: false)),
        ("workshop-new", static () => Opened(damage: 0, income: 0, coins: 480, leavesPrize: false)),
        ("workshop-limit", static () => Opened(damage: 10, income: 2, coins: 90, leavesPrize: false)),
        ("workshop-prize", static () => Opened(damage: 5, income: 4, coins: 700, leavesPrize: true)),
    ];

    static WorkshopProgress Progress => Resolver.Need<WorkshopProgress>();

    public override void Install() => Services.Add(new WorkshopProgress(WorkshopTuning.Current));

    public override void AfterLoads() => Progress.ApplyPrizes();

    public override void AddTo(LobbyLayers lobby)
    {
        var progress = Progress;
        lobby.AddPage(LobbyTab.Workshop, static () => new BarWorkshop().In(Box.Fill()),
            whyLocked: () => progress.IsOpen ? null : Loc.Format("tab_runs_left", progress.RunsUntilOpen));
        lobby.AddNotice(LobbyTab.Workshop, () => progress is { IsOpen: true, CanBuyAny: true }).Currency(Currency.Coins);
        lobby.AddNotice(LobbyTab.Workshop, () => progress is { IsOpen: true, IsPrizeDue: true }, isReward: true)
            .Value(() => progress.PrizesReached);
    }

    /// <param name="leavesPrize">Whether the prize of the last level is not granted yet.</param>
    static SceneObject Opened(int damage, int income, long coins, bool leavesPrize)
    {
        var variables = Resolver.Need<IGlobalVariables>();
        variables.SetCommonWorldKeys("W1", "LVL6", 7, save: false);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopDamage.upgradekey, damage);
        variables.SetUpgradeParameter(RunUpgrades.WorkshopIncome.upgradekey, income);
        while (Progress.IsPrizeDue && !(leavesPrize && Progress.NextPrize!.Level == Progress.TotalLevel)) Progress.Claim();
        variables.SetCurrency(Currency.Coins, coins);
        return LobbyContext.Build().With(GalleryStage.Does(static () => BarController.Instance!.PressBar_CoreUpgrade(), after: 0.1f));
    }
}
