namespace Spindrift.LiveOps;

/// <summary>A day of the week shown. It can be pressed once it has an action.</summary>
public sealed class WeeklyBonusRewardView : Component
{
    readonly LoginCalendarDayView _cell;
    Action? _rewardAction;

    public WeeklyBonusRewardView(int day) => _cell = new(day + 1, (_, _) => _rewardAction?.Invoke());

    public ProductModel? productModel { get; private set; }

    public void Init(ProductModel? productModel, bool isRecieved)
    {
        (this.productModel, _rewardAction) = (productModel, null);
        _cell.Refresh(isReady: false, isRecieved, productModel);
    }

    public void SetRewardAction(Action rewardAction)
    {
        _rewardAction = rewardAction;
        _cell.Refresh(isReady: true, isClaimed: false, productModel);
    }

    /// <summary>Grants the reward within the call, and calls back after the animation.</summary>
    public void ReceiveReward(Action? callback) => Resolver.Need<IRewardGiver>().Give(productModel, () =>
    {
        if (!IsDestroyed) Init(productModel, isRecieved: true);
        callback?.Invoke();
    });

    internal SceneObject Build(Box box) => _cell.Build(box).With(this);
}
