using Spindrift.App;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ProfileRecordTests : IDisposable
{
    readonly MemoryStorage _device = new();
    TestGame _game = null!;

    public ProfileRecordTests() => Launch();

    static AbstractUserProfileProvider Profile => UserProfileController.Instance!.UserProfile;

    static ILevelScenarioEvents Scenario => Resolver.Need<ILevelScenarioEvents>();

    static BaseResourcesController Purse => Resolver.Need<BaseResourcesController>();

    [Fact]
    public void Runs_are_recorded_with_their_end_and_with_what_was_spent_on_this_device()
    {
        Purse.IncreaseResourceValue(Currency.Coins, 100);
        Purse.IncreaseResourceValue(Currency.Coins, -1);
        Send(static () => Scenario.SendWin("99", 0));
        Assert.Empty(Profile.LevelModels);

        Send(static () => Scenario.SendStartLevel("16"), static () => Scenario.SendWin("16", 0));
        Purse.IncreaseResourceValue(Currency.Coins, -30);
        Purse.IncreaseResourceValue(Currency.Coins, 8);
        Purse.IncreaseResourceValue(Currency.Coins, -4);
        Resolver.Need<AbstractGEManager>().getUserDataManager().applayUDModification(
            UDModification.createUDModification(typeof(ResourceModel), Currency.Coins, "count", null, -20), serverSync: true);
        Send(static () => Scenario.SendStartLevel("12"), static () => Scenario.SendWin("12", 0));
        Send(static () => Scenario.SendStartLevel("17"), static () => Scenario.SendPrematureExit("17", 0, 0.25f));

        Launch();
        Assert.Equal(
            [(16, true, 1f, 34L), (12, true, 1f, 0L), (17, false, 0.25f, 0L)],
            Profile.LevelModels.Select(static run => (run.Level, run.IsWin, run.progress, run.UsedResources.Values.Sum())));
        Assert.Equal((16, 5), (Profile.MaximalWonLevel, Profile.SessionModels[0].LifeCount));
    }

    [Fact]
    public void Only_the_last_two_hundred_runs_are_kept()
    {
        for (var level = 1; level <= 201; level++) Send(() => Scenario.SendStartLevel($"{level}"));
        Assert.Equal(Enumerable.Range(2, 200), Profile.LevelModels.Select(static run => run.Level));
    }

    [Theory]
    [InlineData(2f, 5, 10)]
    [InlineData(1.5f, 5, 8)]
    [InlineData(1.5f, 3, 4)]
    public void A_first_purchase_multiplies_what_it_adds_and_the_second_does_not(float factor, long gain, long withBonus)
    {
        var bonus = new BonusOnFirstPurchaseModificationsBehaviour(factor);
        var product = new ProductModel(1, "pouch", bonus);
        bonus.Modifications = [Change(null, gain), Change(3, null), Change(null, -2)];
        Profile.AddLocalPurchase(new PurchaseModel { Product = "chest" });
        Assert.Equal([withBonus, 3, -2], product.ApplicableModifications.Select(static one => one.field_value ?? one.field_delta));
        Profile.AddLocalPurchase(new PurchaseModel { Product = "pouch" });
        Assert.Equal([gain, 3, -2], product.ApplicableModifications.Select(static one => one.field_value ?? one.field_delta));

        static UDModification Change(long? value, long? delta) =>
            UDModification.createUDModification(typeof(ResourceModel), Currency.Coins, "count", value, delta);
    }

    public void Dispose() => _game.Dispose();

    void Send(params Action[] events)
    {
        foreach (var send in events) send();
        _game.Step(2);
    }

    void Launch()
    {
        _game?.Dispose();
        _game = TestGame.Start(new Devices { Storage = _device });
        Assert.True(new SpindriftApp { Scene = "LobbyContext" }.BeginAndLoad());
    }
}
