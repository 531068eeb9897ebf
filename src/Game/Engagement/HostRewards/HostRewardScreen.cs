/*
 * Shows the product of a host reward on a stage and grants it on a claim. Opening reads Product,
 * tells observers and deals new cards; the claim button then runs Grant and hides the window.
 * Subclasses supply only the product and the grant, both taken from their service.
 */
using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.Engagement;

/// <summary>Shows a reward of the host platform, and grants it when the player claims it.</summary>
public abstract class HostRewardScreen : UIDisplayWindow, IValueObservable<ProductModel?>
{
    readonly RewardStage _stage = new();
    List<ContainerRewardItemView> _cards = [];
    /// <summary>
    /// Stays true from the claim until the next opening, so a second call of Claim cannot grant
    /// twice, even while the window is hiding.
    /// </summary>
    bool _isClaiming;

    /// <summary>Raised when the window opens. Passes the previous product.</summary>
    public event Action<ProductModel?>? OnValueChanged;

    public ProductModel? Value { get; private set; }

    protected override bool IsFullScreen => true;

    protected abstract ProductModel? Product { get; }

    public void Claim()
    {
        if (!_isClaiming) Run(GrantAndClose());
    }

    protected abstract IEnumerator Grant();

    protected override SceneObject Layout()
    {
        _stage.Claim.Clicked = Claim;
        return _stage.Object;
    }

    /// <summary>
    /// The right side of the tuple is evaluated first, so previous gets the old product before
    /// Value is replaced. The cards of the last opening are destroyed here, since the same window
    /// can open again. Without a product the stage is laid with no cards.
    /// </summary>
    protected override void OpenedElement()
    {
        (var previous, Value, _isClaiming, _stage.Claim.Interactable) = (Value, Product, false, true);
        Events.Tell(OnValueChanged, previous);
        foreach (var card in _cards) card.SceneNode.Destroy();
        _cards = _stage.Lay(Value?.Gives() ?? []);
        _stage.Selector.SetScale();
        _stage.Shine();
        Run(_stage.Deal(_cards));
    }

    IEnumerator GrantAndClose()
    {
        (_isClaiming, _stage.Claim.Interactable) = (true, false);
        // The window stays open until the grant has finished.
        yield return Grant();
        HideWindow();
    }
}

public sealed class RevisitFromProfileRewardScreen : HostRewardScreen
{
    protected override ProductModel? Product => Resolver.Need<RevisitFromProfile>().GetProduct();

    protected override IEnumerator Grant() => Resolver.Need<RevisitFromProfile>().Grant();
}

public sealed class HomeScreenRewardScreen : HostRewardScreen
{
    protected override ProductModel? Product => Resolver.Need<HomeScreenShortcut>().GetProduct(Reward);

    /// <summary>
    /// Read again on opening and on claiming, so PendingReward must not change in between. Without
    /// the factory it is None.
    /// </summary>
    static HomeScreenShortcutReward Reward => S.DI<HomeScreenShortcutPopupFactory>()?.PendingReward ?? HomeScreenShortcutReward.None;

    protected override IEnumerator Grant() => Resolver.Need<HomeScreenShortcut>().Grant(Reward);
}
