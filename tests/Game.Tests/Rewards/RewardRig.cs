using Spindrift.App;
using Spindrift.Lobby;

namespace Spindrift.Tests;

/// <summary>What the tests of rewards share.</summary>
static class RewardRig
{
    public static Popup? Top => PopupManager.Instance!.ActivePopup;

    /// <summary>The coins that counters show while they are held; else null.</summary>
    public static long? FrozenCoins => Resolver.Need<IRewardTargets>().FrozenAmount(Currency.Coins);

    /// <summary>The button that claims, while it is seen.</summary>
    public static PushButton? Claim => Find.All<PushButton>().FirstOrDefault(static b => b.Object.Active && b.Text == Loc.Get("claim"));

    public static TestGame InLobby(IStorage? files = null, Action? loaded = null)
    {
        var game = TestGame.Start(new Devices { Storage = files ?? new MemoryStorage() });
        Assert.True(new SpindriftApp { Loaded = loaded }.BeginAndLoad());
        game.Until(static () => BarWindowController.Instance != null && Resolver.Need<IInGameEntry>().CanEnterInGame);
        return game;
    }

    public static UDModification Change(string code, long? delta, long? value = null, string field = ResourceUserData.valueFieldName) =>
        UDModification.createUDModification(typeof(ResourceModel), code, field, value, delta);

    public static ProductModel Product(params UDModification[] goods) => new(-1, "gift") { modifications = [.. goods] };

    public static ProductModel Coins(int amount) => Product(Change(Currency.Coins, amount));
}
