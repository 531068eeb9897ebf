/*
 * Keeps one stored layout per screen type and applies the one that matches the current screen.
 * SaveCurrentTransform fills the list, and ChangeTransform copies an entry back to the object.
 * Start finds the manager and subscribes ChangeTransform to its event; from then on, each enabling
 * also applies the current type.
 */
using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Stores a position and size of its object for each type of screen. Types without one leave the object unchanged.</summary>
public class ScreenByTypeAdjuster : Component
{
    public enum ScreenType
    {
        Phone = 2,
        Tablet = 4,
    }

    public List<ConservableTransform> conservableTransforms = [];

    /// <summary>
    /// Null until Start has run, and also afterwards if the scene has no manager.
    /// </summary>
    UIScreenTypeManager? _manager;

    /// <summary>Stores the object's present position and size for a type of screen.</summary>
    public virtual void SaveCurrentTransform(ScreenType inGameScreenType)
    {
        var entry = conservableTransforms.Find(known => known.screenType == inGameScreenType);
        // An existing entry is overwritten, so saving the same type twice does not add a second
        // one.
        if (entry is null) conservableTransforms.Add(entry = new ConservableTransform { screenType = inGameScreenType });
        (entry.position, entry.rotation, entry.scale) = (Object.Position, Object.Rotation, Object.Scale);
        // An object without a box stores only position, rotation and scale; the box fields of its
        // entry keep their previous values.
        if (Object.Box is not { } box) return;
        (entry.anchor, entry.pivot, entry.anchorMin, entry.anchorMax) = (box.Place, box.Pivot, box.AnchorMin, box.AnchorMax);
        (entry.offsetMin, entry.offsetMax, entry.sizeDelta) = (box.OffsetMin, box.OffsetMax, box.SizeDelta);
    }

    public virtual void ChangeTransform(ScreenType inGameScreenType)
    {
        if (conservableTransforms.FindLast(known => known.screenType == inGameScreenType) is not { } entry) return;
        (Object.Position, Object.Rotation, Object.Scale) = (entry.position, entry.rotation, entry.scale);
        if (Object.Box is not { } box) return;
        (box.Place, box.Pivot, box.AnchorMax, box.AnchorMin) = (entry.anchor, entry.pivot, entry.anchorMax, entry.anchorMin);
        (box.OffsetMax, box.OffsetMin, box.SizeDelta) = (entry.offsetMax, entry.offsetMin, entry.sizeDelta);
    }

    protected override void Enable()
    {
        // The first enabling comes before Start, when there is no manager yet, and does nothing
        // here.
        if (Life.Alive(_manager)) ChangeTransform(_manager.CurrentScreenType);
    }

    protected override void Start()
    {
        _manager = S.DI<UIScreenTypeManager>(onlyActive: false);
        _manager?.ScreenTypeChangeEvent += ChangeTransform;
        // Makes up for the first enabling, which had no manager to ask.
        Enable();
    }

    /// <summary>
    /// The subscription lasts from Start until destruction, so a disabled object still follows a
    /// change of type.
    /// </summary>
    protected override void Destroyed() => _manager?.ScreenTypeChangeEvent -= ChangeTransform;

    public sealed class ConservableTransform
    {
        public Vector3 scale = Vector3.One, position;
        public Quaternion rotation = Quaternion.Identity;

        /// <summary>The position and size of the object's box; "anchor" is its position.</summary>
        public Vector2 pivot, anchor, anchorMin, anchorMax, offsetMin, offsetMax, sizeDelta;

        /// <summary>
        /// Left at its default of 0, an entry matches neither Phone (2) nor Tablet (4).
        /// </summary>
        public ScreenType screenType;
    }
}
