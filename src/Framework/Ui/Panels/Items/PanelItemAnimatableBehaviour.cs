/*
 * Translates animation names into panel actions: the show name displays the item temporarily under
 * the injected holder, and the notify name fires the trigger and unfreezes the resource named by
 * the item's viewName. Other names do nothing.
 */
namespace Spindrift.Framework;

/// <summary>For a destination on a panel: shows its item while a reward flies to it, and updates its counter on arrival.</summary>
public sealed class PanelItemAnimatableBehaviour : AbstractAnimatableBehaviour, IInjectableOf<IHoldProvider>
{
    public PanelItemView? item;
    public Animator? notifyAnimator;
    public string notifyAnimationName = "addResource", showAnimation = FlyingRewardDestination.ShowName;

    IHoldProvider? _holder;

    /// <summary>
    /// Never reports a running animation, which matches AddAnimationCallback calling back at once.
    /// </summary>
    public override bool IsAnimationRunned => false;

    public void Inject(IHoldProvider value) => _holder = value;

    public override void StartAnimation(string animationName)
    {
        if (!Life.Alive(item)) return;
        // Tested first, so if both names are set alike, only the notification happens.
        if (animationName == notifyAnimationName)
        {
            notifyAnimator.Live()?.SetTrigger(animationName);
            D.I<IUIFreezeResourceController>()?.Unfreeze(item.viewName);
        }
        else if (animationName == showAnimation) UIPanelItemsController.Current?.TemporaryShow(item.viewName, _holder);
    }

    public override void StopAnimation(string animationName) { }

    public override void AddAnimationCallback(Action callback, string animationName) => callback();
}
