using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Provides icons for flights to the destination on its object: <c>ToDestinationTweenProvider.GetTween(code,
/// "hud").SetStartPosition(at).Run(true, false)</c>. If several have the same name, the one enabled last is used.
/// </summary>
public sealed class ToDestinationTweenProvider : Component
{
    sealed class Serving : List<ToDestinationTweenProvider>;

    public required FlyingRewardDestination destination;

    /// <summary>Creates an icon.</summary>
    public required Func<SceneObject> view;

    /// <summary>The parent of the icons; null for the layer above everything.</summary>
    public SceneObject? customParent;

    readonly List<SceneObject> _made = [];
    SimplePool _pool = null!;

    /// <summary>The icon's original scale and rotation, restored when it is reused.</summary>
    (Vector3 Scale, Quaternion Rotation) _fresh;

    /// <summary>Creates a flight with icons for a destination. Without a provider of that name, the flight ends at once.</summary>
    public static ToDestinationTween GetTween(string destinationName, string presetName) =>
        Of(destinationName)?.Tween().Init(destinationName, presetName) ?? new();

    /// <summary>Creates a flight that starts at the description's position.</summary>
    public static ToDestinationTween GetTween(FlyingRewardDescriptionComponent? description) =>
        Life.Alive(description) && Of(description.destinationName) is { } provider
            ? provider.Tween().Init(description).SetStartPosition(FlightLayer.PlaceOf(description.Object, provider.destination.Transform))
            : new();

    public void SetActive(bool state) => Enabled = state;

    protected override void Wake() => _pool = new SimplePool(Make);

    protected override void Enable() => Game.Shared<Serving>().Add(this);

    protected override void Disable() => Game.Shared<Serving>().Remove(this);

    protected override void Destroyed()
    {
        foreach (var icon in _made) icon.Live()?.Destroy();
    }

    static ToDestinationTweenProvider? Of(string name) =>
        Game.Shared<Serving>().FindLast(provider => provider.destination.destinationNames.Contains(name));

    ToDestinationTween Tween() => new ToDestinationTween().SetFactoryMethod(FactoryMethod).SetDisposeMethod(DisposeObject);

    SceneObject Make()
    {
        var icon = view();
        (customParent.Live() ?? FlightLayer.Object).Add(icon);
        _made.Add(icon);
        _fresh = (icon.Scale, icon.Rotation);
        return icon;
    }

    SceneObject? FactoryMethod()
    {
        if (IsDestroyed || ((SceneObject?)_pool.GetObject()).Live() is not { } icon) return null;
        (icon.Scale, icon.Rotation, icon.ActiveSelf) = (_fresh.Scale, _fresh.Rotation, true);
        return icon;
    }

    void DisposeObject(SceneObject icon)
    {
        icon.ActiveSelf = false;
        _pool.ReleaseObject(icon);
    }
}
