using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>
/// Gives a product to the player: <c>Popups.Open&lt;RewardPopup&gt;(popup => popup.ObjectiveInit("gift"))</c>. The product is granted when
/// the popup opens; the counters change only when it has been claimed and has flown to them.
/// </summary>
public class RewardPopup : PlinthUIPopup, IValueObservable<ProductModel?>
{
    /// <summary>Played between the claim and the closing of the popup.</summary>
    public AbstractAsyncAction? rewardAnimation;

    public string showPopupSound = SoundNames.Reward, closePopupSound = SoundNames.BoosterReceived;

    List<ContainerRewardItemView> _cards = [];
    bool _isClaimed;

    public RewardPopup() => _blackout = false;

    /// <summary>Raised when the product changes. Passes the previous one.</summary>
    public event Action<ProductModel?>? OnProductModelChanged;

    event Action<ProductModel?>? IValueObservable<ProductModel?>.OnValueChanged
    {
        add => OnProductModelChanged += value;
        remove => OnProductModelChanged -= value;
    }

    public ProductModel? ProductModel
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            (var previous, field) = (field, value);
            Events.Tell(OnProductModelChanged, previous);
        }
    }

    /// <summary>Whether the shop has refused to grant the product.</summary>
    public bool IsRefused { get; private set; }

    ProductModel? IValueObservable<ProductModel?>.Value => ProductModel;

    protected RewardStage Stage => field ??= new RewardStage();

    protected override bool IsFullScreen => true;

    protected override string PopupShowSound => string.IsNullOrEmpty(showPopupSound) ? base.PopupShowSound : showPopupSound;

    protected override string PopupCloseSound => string.IsNullOrEmpty(closePopupSound) ? base.PopupCloseSound : closePopupSound;

    /// <summary>Expects a product or its name, then false to only show it. Closes the popup when there is nothing to give.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is not [var product, ..] || !InitProductController(product, objects is not [_, false, ..])) ClosePopup();
    }

    public bool InitProductController(object? product, bool doPurchase)
    {
        Stage.HoldCounters();
        ProductModel = product is string name ? Products.Named(name) : product as ProductModel;
        if (ProductModel is not { ApplicableModifications.Count: > 0 }) return false;
        _cards = Stage.Lay(ProductModel.Gives());
        IsRefused = doPurchase && !PurchaseProduct();
        return !IsRefused;
    }

    public override void onCloseButton()
    {
        if (_isClaimed) return;
        _isClaimed = true;
        Run(StartAnimationAndClose());
    }

    /// <summary>Grants the product. Returns whether that succeeded.</summary>
    protected virtual bool PurchaseProduct() => Resolver.Need<ImmortalInAppProductController>().Purchase(ProductModel);

    protected override SceneObject Layout()
    {
        Stage.Claim.Clicked = onCloseButton;
        hidePopupEventHandler += _ => Stage.ReleaseCounters();
        return Stage.Object.With(rewardAnimation ??= new Delivery(this));
    }

    protected override void Start()
    {
        if (!IsClosed) Run(Stage.Present(_cards));
    }

    /// <summary>After another popup has interrupted the presentation, continues at its end.</summary>
    protected override void onResume(PopupState prevState)
    {
        base.onResume(prevState);
        if (prevState != PopupState.Paused) return;
        if (_isClaimed) ClosePopup();
        else Run(Stage.Deal(_cards));
    }

    IEnumerator StartAnimationAndClose()
    {
        if (Life.Alive(rewardAnimation)) yield return rewardAnimation.Do();
        Stage.ReleaseCounters();
        base.onCloseButton();
    }

    sealed class Delivery(RewardPopup popup) : AbstractAsyncAction
    {
        public override IEnumerator Do() => popup.Stage.Deliver(popup._cards);
    }
}
