namespace Spindrift.Framework;

/// <summary>Knows the items at the edges of a scene by name, and sends them away and back, all or some.</summary>
public class UIPanelItemsController : Component, ISceneComponent
{
    public TweenPanelPositionAndScaleSettings tweenSettings = new();

    /// <summary>The newest of each name; those that gave way hang on its <see cref="PanelItemView.Override"/>.</summary>
    readonly OrderedDictionary<string, PanelItemView> _items = [];

    readonly HashSet<string> _hiddenItems = [];
    readonly Queue<IHoldProvider?> _holders = [];
    bool _isHidden;

    public event Action? LobbyItemsShown, LobbyItemsHidden;

    /// <summary>That of the scene, even before it wakes; null where there is none.</summary>
    public static UIPanelItemsController? Current => S.DI<UIPanelItemsController>();

    /// <summary>Meanwhile whatever would show or hide items is refused, not put off. It ends the moment the last holder is free.</summary>
    public bool IsHold
    {
        get
        {
            while (_holders.TryPeek(out var holder) && holder.Live() is not { IsBusy: true }) _holders.Dequeue();
            return field || _holders.Count > 0;
        }
        set;
    }

    public bool HasAnyHiddenParts => _hiddenItems.Count > 0;

    /// <summary>Every item is out of sight.</summary>
    public bool IsHidden
    {
        get
        {
            foreach (var item in _items.Values)
                if (!item.IsHide) return false;
            return true;
        }
    }

    public ITutorialObject? GetTutorialObject(string? objectName) => Named(objectName);

    public virtual void Hide(bool animatedHide) => Switch(isHidden: true, animatedHide);

    public virtual void Show(bool animatedShow) => Switch(isHidden: false, animatedShow);

    public virtual void ShowItem(string? itemName, bool animatedShow)
    {
        if (!IsHold && Named(itemName) is { } item && _hiddenItems.Remove(item.Name)) item.Show(animatedShow);
    }

    public virtual void HideItem(string? itemName, bool animatedHide)
    {
        if (!IsHold && Named(itemName) is { } item && _hiddenItems.Add(item.Name)) item.Hide(animatedHide);
    }

    public void ShowOnly(IReadOnlyCollection<string> itemsToShow, bool animated)
    {
        foreach (var name in _items.Keys.ToArray())
        {
            if (itemsToShow.Contains(name)) ShowItem(name, animated);
            else HideItem(name, animated);
        }
    }

    /// <summary>The items stay as they are while it is busy.</summary>
    public void AddShowHolder(IHoldProvider? holder)
    {
        _holders.Enqueue(holder);
        if (_holders.Count == 1) CoroutineRunner.ImmortalInstance?.Run(HoldCoroutine());
    }

    /// <summary>Shows one item while the holder is busy, even during a hold.</summary>
    public void TemporaryShow(string? resourceName, IHoldProvider? holder) => Named(resourceName)?.TemporaryShow(holder);

    public float GetDeltaMove(PanelItemView item) => item.Location switch
    {
        PanelItemLocation.Left => -tweenSettings.HorizontalDeltaMove,
        PanelItemLocation.Right => tweenSettings.HorizontalDeltaMove,
        PanelItemLocation.Top => tweenSettings.VerticalDeltaMove,
        PanelItemLocation.Bottom => -tweenSettings.BottomDeltaMove,
        _ => 0,
    };

    public void RegisterItem(PanelItemView item)
    {
        if (Named(item.Name) == item || ReplacerOf(item) != null) return;
        var namesake = Named(item.Name);
        if ((namesake ?? Named(item.OverridedView)) is { } replaced)
        {
            Drop(replaced);
            replaced.Hide(animatedHide: replaced == namesake);
            item.SetOverridedItem(replaced);
        }
        Take(item);
    }

    public void UnregisterItem(PanelItemView item)
    {
        if (Named(item.Name) != item)
        {
            ReplacerOf(item)?.SetOverridedItem(item.RemoveOverride());
            return;
        }
        HideItem(item.Name, animatedHide: false);
        item.ResetTweenSettings(tweenSettings);
        Drop(item);
        if (item.RemoveOverride().Live() is not { } replaced) return;
        // Its name may have been taken meanwhile: then it waits behind the last who has it.
        var last = Named(replaced.Name);
        while (last?.Override is { } earlier) last = earlier;
        if (last is null) Take(replaced);
        else last.SetOverridedItem(replaced);
    }

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(UIPanelItemsController), this);
        ComponentProvider.RegisterComponent(typeof(UIPanelItemsController), this);
    }

    PanelItemView? Named(string? name) => string.IsNullOrEmpty(name) ? null : _items.GetValueOrDefault(name);

    PanelItemView? ReplacerOf(PanelItemView item)
    {
        foreach (var first in _items.Values)
            for (var view = first; view != null; view = view.Override)
                if (view.Override == item) return view;
        return null;
    }

    void Take(PanelItemView item)
    {
        _items.Add(item.Name, item);
        UIAnimationUtils.DistributeItemsForGroups(item, tweenSettings);
        item.SetTweenSettings(GetDeltaMove(item), tweenSettings);
        if (_isHidden && _hiddenItems.Add(item.Name)) item.Hide(animatedHide: true);
        else item.Show(animatedShow: true);
    }

    void Drop(PanelItemView item)
    {
        UIAnimationUtils.RemoveItemFromList(item);
        _items.Remove(item.Name);
        _hiddenItems.Remove(item.Name);
    }

    void Switch(bool isHidden, bool animated)
    {
        if (IsHold) return;
        _isHidden = isHidden;
        ShowOnly(isHidden ? [] : _items.Keys, animated);
        Events.Tell(isHidden ? LobbyItemsHidden : LobbyItemsShown);
    }

    /// <summary>Keeps asking, so that a holder that was free for a moment does not hold again with its next task.</summary>
    IEnumerator HoldCoroutine()
    {
        while (!IsDestroyed && IsHold && _holders.Count > 0) yield return null;
    }
}

/// <summary>For a scene that begins without its panel.</summary>
public sealed class UIPanelItemsControllerHiderComponent : Component
{
    protected override void Start() => UIPanelItemsController.Current?.Hide(animatedHide: true);
}
