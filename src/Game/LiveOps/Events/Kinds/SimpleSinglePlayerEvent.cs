using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Base of the game's events: announces when a run begins and ends, and adds rewards.</summary>
public class SimpleSinglePlayerEvent : BaseSinglePlayerEvent
{
    public const string StartEvent = "StartNewSinglePlayerEvent", StopEvent = "StopSinglePlayerEvent";

    /// <summary>Ends the step of the lobby's queue that shows the progress.</summary>
    protected Action? showProgressCallback;

    protected ImmortalInAppProductController productController { get; private set; } = null!;

    /// <summary>Adds a reward to a product that stands for several. Amounts of the same resource are added up.</summary>
    /// <param name="fakeModifications">The product's contents so far, by model and field.</param>
    public static void AddFakeModifications(
        ProductModel fakeProduct, Dictionary<string, Dictionary<string, UDModification>> fakeModifications,
        IEnumerable<UDModification> modifications)
    {
        foreach (var change in modifications)
        {
            if (change is not { model_name_id: { Length: > 0 } model, field_name: { Length: > 0 } field }) continue;
            if (!fakeModifications.TryGetValue(model, out var fields)) fakeModifications[model] = fields = [];
            if (!fields.TryGetValue(field, out var sum))
            {
                fields[field] = sum = UDModification.createUDModification(change.modelType!, model, field, 0, 0);
                fakeProduct.modifications.Add(sum);
            }

            sum.field_delta += change.field_delta;
            sum.field_value += change.field_value;
        }
    }

    public override void Init()
    {
        base.Init();
        productController = Resolver.Need<ImmortalInAppProductController>();
    }

    public override bool Deactivate()
    {
        var args = NamedArgs(this);
        args.SetArg("stopDateTime", TimeUtils.DateTime2UnixTimeStamp(DateTimeProvider.Now));
        AnalyticsDeactivate(args);
        if (!base.Deactivate()) return false;

        Send(StopEvent, args);
        return true;
    }

    /// <summary>Combines several rewards into one product.</summary>
    public static ProductModel Sum(string name, IEnumerable<RewardSettings> rewards)
    {
        var sum = new ProductModel(-1, name);
        Dictionary<string, Dictionary<string, UDModification>> held = [];
        foreach (var reward in rewards) AddFakeModifications(sum, held, reward.Product?.modifications ?? []);
        return sum;
    }

    /// <summary>Grants a product, and returns whether the player has received it.</summary>
    protected bool Grant(ProductModel? product) => product != null && productController.Purchase(product);

    protected override bool StartNewEvent()
    {
        if (!base.StartNewEvent()) return false;

        var (args, now) = (NamedArgs(this), DateTimeProvider.Now);
        args.SetArg("startDateTime", TimeUtils.DateTime2UnixTimeStamp(now));
        args.SetArg("stopDateTime", TimeUtils.DateTime2UnixTimeStamp(now.AddSeconds(Timer.TimeToStop)));
        AnalyticsStartNewEvent(args);
        Send(StartEvent, args);
        return true;
    }

    /// <summary>Keeps the callback. Subclasses show the progress and then call <see cref="showProgressCallback"/>.</summary>
    protected override void ShowProgress(Action callback)
    {
        if (LevelsProgress == MaxProgress) IsFinished = true;
        showProgressCallback = callback;
    }

    protected virtual void AnalyticsStartNewEvent(GameEventsArgs eventArgs) { }

    protected virtual void AnalyticsDeactivate(GameEventsArgs eventArgs) { }

    static void Send(string eventId, GameEventsArgs args)
    {
        var bus = Resolver.Find<IGameEventObserverble>();
        (bus as GameEventManager)?.RegisterGameEvent(eventId);
        bus?.Notify(eventId, args);
    }

    /// <summary>A reward, and the progress at which it is due.</summary>
    public sealed class RewardSettings(string productName, int levelProgress)
    {
        public readonly int levelProgress = levelProgress;

        AbstractGEModelManager? modelManager;

        public RewardSettings(AbstractGEManager geManager, string productName, int levelProgress) : this(productName, levelProgress) =>
            Init(geManager);

        public string productName { get; private set; } = productName;

        /// <summary>The reward's product; null if the economy has none of that name.</summary>
        public ProductModel? Product { get; set; }

        /// <summary>Replaces the screen's own views of the reward.</summary>
        public ResourceViewFactoryMap? CustomRewardViewFactory { get; set; }

        public void Init(AbstractGEManager geManager)
        {
            modelManager = geManager.getModelManager();
            UpdateProduct();
        }

        public ProductModel? UpdateProduct(string? newProductName = null)
        {
            if (!string.IsNullOrEmpty(newProductName)) productName = newProductName;
            return Product = modelManager?.Named<ProductModel>(productName);
        }

        /// <summary>Changes the product. Does nothing if there is none of that name.</summary>
        public ProductModel? UpdateProductSafely(string newProductName) =>
            modelManager?.Named<ProductModel>(newProductName) is null ? null : UpdateProduct(newProductName);

        public void SetResourceViewFactory(ResourceViewFactoryMap? map) => CustomRewardViewFactory = map;
    }
}
