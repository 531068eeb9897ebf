/*
 * Puts reward views into fixed slots and remembers where they came from. The arrays views and
 * oldParents run parallel to items, so one index describes a slot, its view and that view's former
 * parent. Init must run before views are added, because until then the arrays are empty and no
 * free slot is found.
 */
using System.Numerics;
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>A layout for a fixed number of rewards.</summary>
public sealed class PopupRewardViewsContainer : Component
{
    /// <summary>The slots for the rewards.</summary>
    public SceneObject[] items = [];

    AbstractResourceView?[] views = [];
    SceneObject?[] oldParents = [];

    public int Capacity => items.Length;

    public int Size => views.Count(static view => view != null);

    /// <summary>
    /// Starts with empty slots but does not return views already placed; Free does that.
    /// </summary>
    public void Init() => (views, oldParents) = (new AbstractResourceView?[Capacity], new SceneObject?[Capacity]);

    /// <summary>Adds views and returns whether there was a slot for each.</summary>
    public bool AddViews(IEnumerable<AbstractResourceView> added) => added.All(AddView);

    /// <summary>
    /// Takes the lowest empty slot. When AddViews gets four views for three slots, three are placed
    /// and stay, and the result is false.
    /// </summary>
    public bool AddView(AbstractResourceView view) => Array.IndexOf(views, null) is >= 0 and var free && AddView(view, free);

    public bool AddView(AbstractResourceView view, int index)
    {
        if (views[index] != null) return false;
        (views[index], oldParents[index]) = (view, view.Object.Parent);
        view.Object.SetParent(items[index], keepWorldPlace: false);
        view.Object.Position = Vector3.Zero;
        return true;
    }

    /// <summary>Removes a view and returns it to its former parent.</summary>
    public AbstractResourceView? RemoveView(int index)
    {
        var view = views[index];
        // A view or former parent that no longer lives is not moved, but the slot is cleared all
        // the same.
        if (oldParents[index].Live() is { } home) view.Live()?.Object.SetParent(home, keepWorldPlace: false);
        (views[index], oldParents[index]) = (null, null);
        return view;
    }

    public AbstractResourceView? RemoveView(AbstractResourceView view) =>
        Array.IndexOf(views, view) is >= 0 and var at ? RemoveView(at) : null;

    public void Free()
    {
        for (var i = 0; i < views.Length; i++) RemoveView(i);
    }

    public void SetVisibility(bool visibility) => Object.ActiveSelf = visibility;
}
