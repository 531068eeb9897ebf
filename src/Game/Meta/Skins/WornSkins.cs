/*
 * Colours a ball and its trail and adds their effects, again whenever the id of either current
 * skin changes. SkinsManager must exist before this component wakes.
 */
namespace Spindrift.Meta;

/// <summary>Applies the player's current skins to a ball.</summary>
sealed class WornSkins(BallLook ball) : Component
{
    SceneObject? _effects;

    protected override void Wake()
    {
        var skins = SkinsManager.Instance!;
        this.Follow(Dress).Value(() => (skins.CurrentSkinBallID, skins.CurrentSkinTrailID));
    }

    void Dress()
    {
        var skins = SkinsManager.Instance!;
        // A ball skin without a colour resets the tint to white, so that of the previous skin does
        // not remain.
        SkinConfig body = skins.GetConfigForBalls(skins.CurrentSkinBallID), trail = skins.GetConfigForTrails(skins.CurrentSkinTrailID);
        (ball.Tint, ball.TrailTint) = (body.Color ?? Color.White, trail.Color);
        // Both effects hang below one object, so destroying it clears the old pair before the new
        // one is added.
        _effects?.Destroy();
        ball.Object.Add(_effects = new SceneObject("Skin"));
        if (body.skinGameEffect != null) _effects.Add(body.skinGameEffect());
        if (trail.skinGameEffect != null) _effects.Add(trail.skinGameEffect());
    }
}
