using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>
/// Hands the player a product: <c>Popups.Open&lt;RewardPopup&gt;(popup => popup.ObjectiveInit("gift"))</c>. It is granted as the
/// popup opens; the counters stand still until it is claimed and has flown to them.
/// </summary>
public class RewardPopup : PlinthUIPopup, IValueObservable<ProductModel?>
{
    /// <summary>Played between the claim and the end.</summary>
    public AbstractAsyncAction? rewardAnimation;

    public string showPopupSound = SoundNames.Reward, closePopupSound = SoundNames.BoosterReceived;

    List<ContainerRewardItemView> _cards = [];
    bool _isClaimed;

    public RewardPopup() => _blackout = false;

    /// <summary>With the one before.</summary>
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

    /// <summary>It was to grant its product, and the shop would not.</summary>
    public bool IsRefused { get; private set; }

    ProductModel? IValueObservable<ProductModel?>.Value => ProductModel;

    protected RewardStage Stage => field ??= new RewardStage();

    protected override bool IsFullScreen => true;

    protected override string PopupShowSound => string.IsNullOrEmpty(showPopupSound) ? base.PopupShowSound : showPopupSound;

    protected override string PopupCloseSound => string.IsNullOrEmpty(closePopupSound) ? base.PopupCloseSound : closePopupSound;

    /// <summary>The product or its name, then false when it is only to be shown. With nothing to give it closes at once.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is not [var product, ..] || !InitProductController(product, objects is not [_, false, ..])) ClosePopup();
    }

    public bool InitProductController(object? product, bool doPurchase)
    {
        ProductModel = product is string name ? Products.Named(name) : product as ProductModel;
        if (ProductModel is not { ApplicableModifications.Count: > 0 }) return false;
        _cards = Stage.Lay(ProductModel.Gives());
        Stage.HoldCounters();
        IsRefused = doPurchase && !PurchaseProduct();
        return !IsRefused;
    }

    public override void onCloseButton()
    {
        if (_isClaimed) return;
        _isClaimed = true;
        Run(StartAnimationAndClose());
    }

    /// <summary>Whether the player has got it.</summary>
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

    /// <summary>One that was covered in the middle of its show goes on from its end.</summary>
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
