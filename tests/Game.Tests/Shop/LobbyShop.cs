using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Shop;

namespace Spindrift.Tests;

/// <summary>The lobby with the house's store behind it, and ads that the test ends.</summary>
sealed class LobbyShop : IDisposable, IRewardedManager
{
    Action? _becameReady;

    public LobbyShop(IStorage? files = null, Action<SpindriftApp>? prepare = null)
    {
        Shop = new TestShop(files, scene: LobbyContext.Name, prepare: (_, app) =>
        {
            app.Connect<IRewardedManager>(this);
            prepare?.Invoke(app);
        });
        Shop.Until(static () => BarController.Instance != null);
        Shop.Play(0.2f);
    }

    public TestShop Shop { get; }

    public bool IsAdReady
    {
        get;
        set
        {
            field = value;
            if (value) _becameReady?.Invoke();
        }
    } = true;

    public (string Placement, Action Complete, Action Fail) Ad { get; private set; }

    public static bool IsOpen<T>() where T : UIDisplayWindow => Find.All<T>().Any(static window => window.isVisible);

    public static string[] Words(SceneObject o) => [.. o.AllBelow<Label>(inactive: false).Select(static label => label.Text)];

    public T Await<T>() where T : UIDisplayWindow
    {
        Shop.Until(static () => Uninvited.GiveWayTo<T>(IsOpen<T>));
        Shop.Play(0.8f);
        return Find.All<T>().Last(static window => window.isVisible);
    }

    public void Pay(string product, string answer = "Paid")
    {
        var sale = Find.All<PurchaseButton>().Last(sale => sale.ProductName == product);
        sale.Object.Get<PushButton>()!.Click();
        Shop.Press(answer);
        Shop.Until(() => !sale.IsBuying);
    }

    public void Dispose() => Shop.Dispose();

    bool IRewardedManager.HasReadyAds(string placement, Action? onBecameReady)
    {
        if (!IsAdReady) _becameReady += onBecameReady;
        return IsAdReady;
    }

    void IRewardedManager.ShowRewarded(string placement, SceneObject? initiator, Action onCompleted, Action onFailed) =>
        Ad = (placement, onCompleted, onFailed);
}
