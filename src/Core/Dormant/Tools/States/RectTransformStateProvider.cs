/*
 * Restores a stored layout on an interface object, first its box and then the position, rotation,
 * scale and active flag that the inherited state places.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Places boxes. Later settings win: the offsets over the size, the position over the place.</summary>
public sealed class RectTransformStateProvider : InternalStateElementProvider<SceneObject, RectTransformBaseState>
{
    protected override void Apply(SceneObject element, RectTransformBaseState state)
    {
        // The object must have a box; StateSaver picks this provider only for objects that do.
        var box = element.Box!;
        box.Place = state.anchoredPosition;
        box.SizeDelta = state.sizeDelta;
        box.Pivot = state.pivot;
        box.AnchorMin = state.anchorMin;
        box.AnchorMax = state.anchorMax;
        box.OffsetMin = state.offsetMin;
        box.OffsetMax = state.offsetMax;
        state.Place(element);
    }
}

/// <summary>
/// Inherits the general placement, so one text holds both it and the box settings.
/// </summary>
public sealed class RectTransformBaseState : TransformBaseState
{
    public Vector2 anchoredPosition, sizeDelta, pivot, anchorMin, anchorMax, offsetMin, offsetMax;
}
