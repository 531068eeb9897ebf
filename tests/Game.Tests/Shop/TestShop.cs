using Spindrift.App;
using Spindrift.Outside;
using Spindrift.Shop;

namespace Spindrift.Tests;

/// <summary>The whole game with the house's store behind it, on a scene in which nothing happens by itself.</summary>
sealed class TestShop : IDisposable, IGameEventObserver
{
    readonly Kills? _kills;

    /// <param name="kills">Copies the files after every frame.</param>
    /// <param name="prepare">Before the start.</param>
    public TestShop(
        IStorage? files = null, Kills? kills = null, Action<TestGame, SpindriftApp>? prepare = null, bool waitsForStore = true,
        string scene = "purchases", IEnumerable<Feature>? features = null, bool showsTutorials = false)
    {
        _kills = kills;
        Game = TestGame.Start(new Devices { Storage = kills?.Storage ?? files ?? new MemoryStorage() });
        Store = HouseStore.Open(CurrencyIcons.Of);
        var app = new SpindriftApp(features)
        {
            Scene = scene, ShowsTutorials = showsTutorials, Loaded = () => Resolver.Need<IGameEventObserverble>().Subscribe(this),
        }.Connect<IPurchasingPackage>(Store);
        prepare?.Invoke(Game, app);
        Assert.True(app.BeginAndLoad());
        if (waitsForStore) Until(() => Billing.IsInitializeProvider);
    }

    public TestGame Game { get; }

    public HouseStore Store { get; }

    public List<(string Name, GameEventsArgs Args)> Heard { get; } = [];

    public static BillingManager Billing => Resolver.Need<BillingManager>();

    public static long Gems => Has(Currency.Gems);

    public static bool IsLocked => PopupManager.Instance!.IsGuiLocked;

    /// <summary>The texts of the popup on top.</summary>
    public static string Message =>
        string.Join(' ', PopupManager.Instance!.ActivePopup?.Object.AllBelow<Label>(false).Select(l => l.Text) ?? []);

    /// <summary>The store still waits for the confirmation of an order.</summary>
    public bool HasOpenOrder => Game.Game.Devices.Storage.Read("house_store.json")?.Contains("false") == true;

    public static long Has(string code) => Resolver.Need<IGlobalVariables>().GetCurrency(code);

    public static void Give(string code, long amount) =>
        Resolver.Need<IGlobalVariables>().For("test").AddCurrency(code, amount, save: true);

    public static bool Owns(string product) => Resolver.Need<IQZBillingProvider>().PurchasedNonConsumables.Contains(product);

    /// <summary>Returns the list that its answers will come into.</summary>
    public static List<BuyResult> Buy(string product, string? placement = null)
    {
        List<BuyResult> answers = [];
        var buying = Resolver.Need<IProductController>().Buy(new() { productName = product }, answers.Add, placement);
        CoroutineRunner.ImmortalInstance!.Run(buying);
        return answers;
    }

    /// <summary>Waits for the store's window, and presses "Paid", "Closed", "Refused", "Close", "PaidLater" or "PaidAndLost".</summary>
    public void Press(string choice)
    {
        Until(() => Offered() != null);
        Offered()!.Click();
        Step();

        PushButton? Offered() => Find.All<PushButton>().FirstOrDefault(button => button.Object.Name == choice
            && button.Object.Top.Name == "Store" && button.Object.Top.Get<CanvasGroup>()!.BlocksTouches);
    }

    public GameEventsArgs[] All(string name) => [.. Heard.Where(heard => heard.Name == name).Select(static heard => heard.Args)];

    /// <summary>Workers are waited for, so that the game's time means the same on every machine.</summary>
    public void Step()
    {
        Game.AwaitWorkers();
        if (_kills is null) Game.Step();
        else _kills.Step(Game);
    }

    public void Play(float seconds)
    {
        for (var frames = seconds / TestGame.Frame; frames > 0; frames--) Step();
    }

    public void Until(Func<bool> condition)
    {
        for (var frame = 0; !condition(); frame++)
        {
            if (frame == 3600)
                Assert.Fail($"What the test waits for does not happen; on top: {OpenPopups.Current.TopWindow?.GetType().Name}");
            Step();
        }
    }

    public void Dispose() => Game.Dispose();

    void IGameEventObserver.OnNext(string eventId, GameEventsArgs gameEventArgs) => Heard.Add((eventId, new(gameEventArgs)));
}
