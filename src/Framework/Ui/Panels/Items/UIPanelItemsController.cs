namespace Spindrift.Framework;

/// <summary>Shows and hides the items at the edges of a scene, all or by name.</summary>
public class UIPanelItemsController : Component, ISceneComponent
{
    public TweenPanelPositionAndScaleSettings tweenSettings = new();

    /// <summary>The newest item of each name; those it has replaced are linked by <see cref="PanelItemView.Override"/>.</summary>
    readonly OrderedDictionary<string, PanelItemView> _items = [];

    readonly HashSet<string> _hiddenItems = [];
    readonly Queue<IHoldProvider?> _holders = [];
    bool _isHidden;

    public event Action? LobbyItemsShown, LobbyItemsHidden;

    /// <summary>The controller of the current scene, even before it wakes; null if there is none.</summary>
    public static UIPanelItemsController? Current => S.DI<UIPanelItemsController>();

    /// <summary>
    /// Whether the items are on hold, so that requests to show or hide them are rejected, not delayed. It ends when no holder is busy.
    /// </summary>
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

    /// <summary>Puts the items on hold while the holder is busy.</summary>
    public void AddShowHolder(IHoldProvider? holder)
    {
        _holders.Enqueue(holder);
        if (_holders.Count == 1) CoroutineRunner.ImmortalInstance?.Run(HoldCoroutine());
    }

    /// <summary>Shows one item while the holder is busy, even if the items are on hold.</summary>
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
        // If its name is in use again, it waits behind the last item of that name.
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

    /// <summary>Removes holders as soon as they are free, so that their next task does not cause another hold.</summary>
    IEnumerator HoldCoroutine()
    {
        while (!IsDestroyed && IsHold && _holders.Count > 0) yield return null;
    }
}
