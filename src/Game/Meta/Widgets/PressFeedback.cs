using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Shrinks and darkens its object while it is pressed. For buttons without a look of their own for that.</summary>
public sealed class PressFeedback : Component, IPressHandler
{
    public float pressedScale = 0.95f;

    /// <summary>How much darker the target becomes, from 0 to 1.</summary>
    public float darken = 0.15f;

    /// <summary>The component that becomes darker; null for none.</summary>
    public IColored? target;

    /// <summary>The object that shrinks; null for the button itself.</summary>
    public SceneObject? scaleTarget;

    Vector3 baseScale;
    Color baseColor;
    bool pressed;

    SceneObject Scaled => scaleTarget ?? Object;

    public void Configure(float scale, float darkenAmount, IColored? graphic, SceneObject? scaled = null) =>
        (pressedScale, darken, target, scaleTarget) = (scale, darkenAmount, graphic, scaled);

    void IPressHandler.Press(Pointer finger)
    {
        if (pressed || Object.Get<Control>() is { IsUsable: false }) return;
        (pressed, baseScale) = (true, Scaled.Scale);
        Scaled.Scale = baseScale * pressedScale;
        target?.Color = (baseColor = target.Color).Shade(1 - darken);
    }

    void IPressHandler.Release(Pointer finger) => Release();

    void IPressHandler.Leave(Pointer finger) => Release();

    protected override void Disable() => Release();

    void Release()
    {
        if (!pressed) return;
        (pressed, Scaled.Scale) = (false, baseScale);
        target?.Color = baseColor;
    }
}
