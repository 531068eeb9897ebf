/*
 * Runs a reward popup from layout to removal. SetUpProductView must come first: it builds the
 * views and picks the container with as many slots. Show then places that container, plays "show"
 * and starts the tutorial, whose callback is GiveRewardAnimation. That starts Fly, which locks the
 * interface, waits for the flights and plays "hide", ending in Destroy. The onHide callback given
 * to Show is held until HideAfterAnimation reports it.
 */
using System.Numerics;
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>
/// Shows a product's rewards in the layout for their number, above another object, and lets them fly after its tutorial. It does not grant
/// them. Its object needs the animations "show", "givereward" and "hide".
/// </summary>
public sealed class PopupRewardObject : Component
{
    public ResourceViewFactoryMap? resourceViewFactoryMap;

    /// <summary>Where views are created.</summary>
    public SceneObject? previewParent;

    public PopupRewardViewsContainer[] containers = [];
    public AbstractLobbyTutorial? tutorial;
    public OnOffObjects? additionalObjects;

    /// <summary>New parent for the object above which the rewards are shown.</summary>
    public SceneObject? containerParent;

    readonly ShownViews rewardViews = [];
    PopupRewardViewsContainer? suitableContainer;
    Action? onHideAction;
    bool _locks;

    public ProductModel? Product { get; private set; }

    public void SetUpProductView(ProductModel? product)
    {
        Product = product;
        if (resourceViewFactoryMap is null) return;
        // Slots are emptied before the old views go, because a slot that still refers to a view
        // accepts no other.
        suitableContainer?.Free();
        rewardViews.Hide();
        rewardViews.Show(resourceViewFactoryMap.BuildProductRewardView(product, previewParent));
        // The capacity must match exactly. Three views do not use a container with four slots; the
        // field becomes null and Show then finishes at once.
        suitableContainer = Array.Find(containers, container => container.Capacity == rewardViews.Count);
        suitableContainer?.AddViews(rewardViews);
    }

    /// <param name="showPosition">The object above which to show the rewards; null for the parent.</param>
    public void Show(Action? onHide, SceneObject? showPosition = null)
    {
        onHideAction = onHide;
        // With no fitting layout the popup counts as hidden immediately, so the caller still gets
        // its onHide.
        if (suitableContainer is null)
        {
            HideAfterAnimation();
            return;
        }
        var over = showPosition ?? Object.Parent ?? Object;
        // Read before anything moves, since the target may be this very object, whose position and
        // scale are reset below.
        var (place, scale) = (over.WorldPosition, over.Scale);
        if (Resolver.Find<IPopupManager>()?.PopupParent is { } popups) Object.SetParent(popups, keepWorldPlace: false);
        (Object.Position, Object.Scale) = (Vector3.Zero, Vector3.One);
        // The target is not moved if it is this object or one of its ancestors, as moving an
        // ancestor would carry this object along.
        if (containerParent != null && over != Object && !Object.IsBelow(over))
        {
            over.SetParent(containerParent);
            over.Scale = scale;
        }
        suitableContainer.Object.WorldPosition = place;
        TurnOnOnlyOneContainer(suitableContainer);
        additionalObjects?.On();
        Object.Get<Animator>()?.Rebind();
        Play("show");
        tutorial?.ShowTutorial(_ => GiveRewardAnimation());
    }

    public void GiveRewardAnimation()
    {
        // The tutorial's callback may arrive after this object has been destroyed.
        if (IsDestroyed) return;
        Run(Fly());
        Play("givereward");
        Object.Get<Animator>()?.SetInteger("container", suitableContainer?.Capacity ?? 0);
    }

    public void Hide(bool fast)
    {
        if (fast) HideAfterAnimation();
        else Play("hide", HideAfterAnimation);
    }

    /// <summary>
    /// Declared with new, so a call through a variable of the base type does not run this version.
    /// </summary>
    public new void Destroy()
    {
        Unlock();
        HideAfterAnimation();
        Object.Destroy();
    }

    protected override void Wake()
    {
        foreach (var container in containers) container.Init();
        HideAfterAnimation();
    }

    protected override void Destroyed() => Unlock();

    IEnumerator Fly()
    {
        // Remembers that the lock is held by this object, so that Unlock releases it once, whether
        // Destroy or Destroyed gets there first.
        _locks = true;
        Resolver.Find<IUILocker>()?.LockGui(true);
        var flights = Object.Get<SceneborneToDestinationTween>() ?? Object.AddNew<SceneborneToDestinationTween>();
        var described = rewardViews.Select(static view => view.Object.Get<FlyingRewardDescriptionComponent>());
        // Views without a FlyingRewardDescriptionComponent yield null and are dropped here, so
        // they do not fly.
        yield return flights.Run([.. described.OfType<FlyingRewardDescriptionComponent>()]);
        Play("hide", Destroy);
    }

    void Unlock()
    {
        if (_locks) Resolver.Find<IUILocker>()?.UnlockGui(true);
        _locks = false;
    }

    /// <summary>
    /// Without an animatable the follow-up runs at once, so Hide and Fly still reach their end.
    /// </summary>
    void Play(string animation, Action? then = null)
    {
        if (Object.Get<IAnimatableBehaviour>() is not { } animatable)
        {
            then?.Invoke();
            return;
        }
        if (then != null) animatable.AddAnimationCallback(then, animation);
        animatable.StartAnimation(animation);
    }

    /// <summary>
    /// The callback is taken out of its field before it is called. A second call therefore reports
    /// nothing, and a callback that calls Show again can store a new one.
    /// </summary>
    void HideAfterAnimation()
    {
        TurnOnOnlyOneContainer(null);
        additionalObjects?.Off();
        (var hidden, onHideAction) = (onHideAction, null);
        Events.Tell(hidden);
    }

    void TurnOnOnlyOneContainer(PopupRewardViewsContainer? activeContainer)
    {
        foreach (var container in containers) container.SetVisibility(container == activeContainer);
    }
}
