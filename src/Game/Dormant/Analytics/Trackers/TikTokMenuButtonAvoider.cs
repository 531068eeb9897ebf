using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Keeps content below the menu of an app that hosts the game. On a desktop it is disabled.</summary>
public sealed class TikTokMenuButtonAvoider : Component
{
    /// <summary>Lower edge of the menu, as a fraction of the screen's height from the top.</summary>
    const float FALLBACK_CAPSULE_BOTTOM = 0.09f;

    /// <summary>The content whose top must stay visible. It moves with this object.</summary>
    public SceneObject? m_content;

    public float m_gap = 30;

    float _initialY;

    public static bool IsTikTokRuntime => false;

    /// <summary>Lower edge of the menu in pixels from the bottom of the screen.</summary>
    public static float GetCapsuleBottomScreenY() => Screen.Height * (1 - FALLBACK_CAPSULE_BOTTOM);

    protected override void Wake() => (_initialY, Enabled) = (Object.Box!.Place.Y, IsTikTokRuntime);

    protected override void LateUpdate()
    {
        if (Object.Parent?.Box is not { } parent || m_content.Live()?.Box is not { } block) return;
        if (parent.FromScreen(new Vector2(Screen.Width / 2f, GetCapsuleBottomScreenY())) is not { } capsule) return;
        if (parent.FromScreen(block.ToScreen(block.Rect.Max)) is not { } top) return;
        var place = Object.Box!.Place;
        var y = _initialY - Math.Max(0, top.Y - (place.Y - _initialY) - (capsule.Y - m_gap));
        if (Math.Abs(y - place.Y) > 0.01f) Object.Box.Place = new Vector2(place.X, y);
    }
}
