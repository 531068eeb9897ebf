using System.Numerics;
using Spindrift.Shop;

namespace Spindrift.Meta;

/// <summary>
/// Grants and presents rewards in the lobby: <c>Resolver.Need&lt;IRewardGiver&gt;().Give("gift", done)</c>. The product is granted at once.
/// Its presentation waits for earlier ones, and the counters change only with it. Also works while the game is paused.
/// </summary>
public class RewardController : Component, IRewardGiver, IHoldProvider, IBackButtonReceiver
{
    const float FadeTime = 0.3f;

    /// <summary>The usual presentation: the cards turn over and wait to be claimed.</summary>
    public ContainerRewardData defaultVariant = new() { Blackout = true, UI = true, Appear = true, WaitForClaimClick = true };

    /// <summary>The presentations that have not ended. Only the first one is running.</summary>
    readonly List<Show> _shows = [];

    readonly Button openChestButton = new();
    RewardStage _stage = null!;
    IContainerReward containerReward = null!;
    List<ContainerRewardItemView> _items = [];
    bool rewardClaimed;

    public bool IsBusy => _shows.Count > 0;

    static IUIFreezeResourceController? Counters => Resolver.Find<IUIFreezeResourceController>();

    public void Give(string productName, Action? callback) => Give(Products.Named(productName), callback);

    public void Give(ProductModel? product, Action? callback) => Run(defaultVariant, product, doPurchase: true, callback);

    public IEnumerator GiveAsync(string productName) => GiveAsync(Products.Named(productName));

    public IEnumerator GiveAsync(ProductModel? product)
    {
        var isOver = false;
        Give(product, () => isOver = true);
        while (!isOver) yield return null;
    }

    public void Run(ContainerRewardData? rewardData, string productName, bool doPurchase, Action? callback) =>
        Run(rewardData, Products.Named(productName), doPurchase, callback);

    /// <summary>Grants and presents a product. If there is none or it cannot be granted, only the callback is called.</summary>
    public void Run(ContainerRewardData? rewardData, ProductModel? productModel, bool doPurchase, Action? callback)
    {
        var data = rewardData ?? defaultVariant;
        var show = new Show(callback, data.ShowTopPanel);
        // The contents must be read first, as they may change when the product is granted.
        if (productModel?.Gives() is { } goods) Begin(show, doPurchase ? productModel : null, Sequence(show, data, [.. goods]));
        else show.Answer();
    }

    public FlyingRewardParametersPreset? Preset(string presetName) =>
        Resolver.Need<FlyingRewardParametersPresetsContainer>().GetPreset(presetName);

    /// <summary>A copy of a preset with another final size.</summary>
    public FlyingRewardParametersPreset? Preset(string presetName, Vector3 scaleTo) =>
        Preset(presetName) is { } shared ? shared with { scaleTo = scaleTo } : null;

    public void ClaimReward() => rewardClaimed = true;

    public bool BackButtonReceive()
    {
        if (IsBusy) ClaimReward();
        return IsBusy;
    }

    /// <summary>Grants the product. Returns whether that succeeded.</summary>
    protected virtual bool PurchaseProduct(ProductModel productModel, bool topPanel)
    {
        Counters?.FreezeAll();
        var isGranted = Resolver.Need<ImmortalInAppProductController>().Purchase(productModel);
        if (isGranted && topPanel && UIPanelItemsController.Current is { } panel)
        {
            panel.Hide(animatedHide: true);
            panel.AddShowHolder(this);
        }
        return isGranted;
    }

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(RewardController), this);
        SceneComponentProvider.RegisterComponent(typeof(IRewardGiver), this);
    }

    /// <summary>Keeps the lobby's queue from opening anything below a reward.</summary>
    protected override void Update()
    {
        if (IsBusy) (Resolver.Find<ILobbyCycleController>() as LobbyCycleController)?.KeepBusy();
    }

    protected override void Destroyed()
    {
        while (IsBusy && !Game.IsQuitting) End(_shows[0]);
    }

    internal void Begin(Show show, ProductModel? granted, IEnumerator steps)
    {
        _shows.Add(show);
        show.HasFrozen = granted != null;
        if (granted is null || PurchaseProduct(granted, show.HidesPanel)) Run(InTurn(show, steps));
        else End(show);
    }

    IEnumerator InTurn(Show show, IEnumerator steps)
    {
        while (_shows[0] != show) yield return null;
        Init();
        // Popups that were opened since the last presentation must not get the back key first.
        BackKey.Remove(this);
        BackKey.Add(this);
        _stage.Object.ActiveSelf = true;
        (_stage.Blackout.Alpha, _stage.Decor.Alpha) = (0, 0);
        _stage.Claim.Object.ActiveSelf = openChestButton.Object.ActiveSelf = false;
        var witness = new Witness();
        yield return witness.Follow(steps);
        if (witness.Fault is { } fault) Log.Exception(fault, this);
        _stage.Selector.CLeanUp();
        _stage.Object.ActiveSelf = false;
        End(show);
    }

    void End(Show show)
    {
        _shows.Remove(show);
        if (IsBusy)
        {
            // The last presentation releases everything that earlier ones have stopped.
            _shows[^1].HasFrozen |= show.HasFrozen;
            _shows[^1].HidesPanel |= show.HidesPanel;
        }
        else
        {
            BackKey.Remove(this);
            if (show.HasFrozen) Counters?.UnfreezeAll();
            if (show.HidesPanel) UIPanelItemsController.Current?.Show(animatedShow: true);
        }
        show.Answer();
        show.IsOver = true;
    }

    /// <summary>Builds the stage at the first reward, since most visits to a scene have none.</summary>
    void Init()
    {
        if (_stage != null) return;
        _stage = new RewardStage();
        _stage.Claim.Clicked = ClaimReward;
        var animations = new NamedAnimations
        {
            ["ui"] = _ => Shine(),
            ["uiClose"] = _ => _stage.Decor.Fade(visible: false, FadeTime),
            ["appear"] = _ => _stage.Deal(_items),
        };
        var container = new ContainerReward { container = _stage.Container, animatable = animations, finalAnimationName = "" };
        containerReward = container;
        _stage.Object.Add(new Image { Color = Color.Clear }.In(Box.Fill()).Named("Open").With(openChestButton));
        Object.Add(_stage.Object.With(animations).With(container));

        IEnumerator Shine()
        {
            _stage.Shine();
            return _stage.Decor.Fade(visible: true, FadeTime);
        }
    }

    IEnumerator Sequence(Show show, ContainerRewardData data, List<UDModification> goods)
    {
        _stage.Header.Key = Known(data.headerLocalization) ?? RewardStage.HeaderKey;
        _stage.Description.Key = Known(data.descriptionLocalization) ?? "";
        _stage.Description.Object.ActiveSelf = _stage.Description.Key != "";
        foreach (var blob in data.BlobButtons) blob.Live()?.ActiveSelf = false;
        _items = _stage.Lay(goods);
        if (data.Delay > 0) yield return Wait.RealSeconds(data.Delay);

        if (data.Blackout) _stage.Blackout.FadeTo(1, FadeTime).Unscaled();
        if (data.UI) Run(containerReward.UI);
        var chest = data.FlyContainer && data.Object.Live() is { } own ? FlightLayer.Lift(own, _stage.Container, asCopy: false) : null;
        if (chest != null)
        {
            yield return new ToDestinationTween().Init(_stage.Container, Preset(data.PresetName, data.scaleTo))
                .SetFactoryMethod(() => chest).Run(unscaled: true, skipSetActive: true);
        }
        if (data.Open) yield return Open(data);
        else _stage.Selector.SetScale();
        if (data.Appear) yield return containerReward.Appear;
        if (data.WaitForClaimClick) yield return Claimed();

        containerReward.ClaimReward();
        if (data.ClosePopup && data.Popup.Live() is { } popup)
        {
            show.Answer();
            popup.ClosePopup();
        }
        if (data.Blackout) _stage.Blackout.FadeTo(0, FadeTime).Unscaled();
        if (data.UI) containerReward.UICLose();
        if (data.Final) Run(containerReward.Final);
        chest.Live()?.ScaleTo(0, FadeTime).Unscaled();
        yield return this.WaitAll(_items, item => WayOut(item, data.defaultType).Animate(item));
        chest.Live()?.Destroy();
    }

    /// <summary>Opens the container. A tap anywhere speeds it up.</summary>
    IEnumerator Open(ContainerRewardData data)
    {
        openChestButton.Clicked = () =>
        {
            data.CLick();
            openChestButton.Object.ActiveSelf = false;
        };
        openChestButton.Object.ActiveSelf = true;
        yield return data.OpenAnimation;
        openChestButton.Object.ActiveSelf = false;
        yield return _stage.Selector.Fly(Preset(data.RewardsPresetName), data.DelayBetweenRewardsPopOut);
    }

    IEnumerator Claimed()
    {
        rewardClaimed = false;
        _stage.Claim.Object.ActiveSelf = true;
        _stage.Claim.Object.PopIn();
        while (!rewardClaimed) yield return null;
        _stage.Claim.Object.ActiveSelf = false;
    }

    /// <summary>Chooses how an item leaves: it flies to its counter, or fades out when there is none on the screen.</summary>
    IContainerRewardAnimationFactory WayOut(ContainerRewardItemView item, ContainerRewardItemType defaultType)
    {
        var type = item.Type == ContainerRewardItemType.None ? defaultType : item.Type;
        var name = item.SceneNode.Get<FlyingRewardDescriptionComponent>()?.destinationName ?? "";
        return type == ContainerRewardItemType.Destination && Resolver.Need<FlyingRewardDestinationsContainer>().GetDestination(name) != null
            ? new ToDestinationRewardAnimationFactory()
            : _stage.Disappear;
    }

    static string? Known(string key) => key != "" && Loc.Get(key) != key ? key : null;

    internal sealed class Show(Action? callback, bool hidesPanel)
    {
        public bool HasFrozen, HidesPanel = hidesPanel, IsOver;

        /// <summary>Calls the callback. Further calls do nothing.</summary>
        public void Answer()
        {
            (var told, callback) = (callback, null);
            Events.Tell(told);
        }
    }
}
