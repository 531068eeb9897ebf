namespace Spindrift.Meta;

/// <summary>Dresses a ball in the skins that the player wears.</summary>
sealed class WornSkins(BallLook ball) : Component
{
    readonly (Color Near, Color Far) _plainTrail = ball.TrailColors;
    SceneObject? _effects;

    protected override void Wake()
    {
        var skins = SkinsManager.Instance!;
        this.Follow(Dress).Value(() => (skins.CurrentSkinBallID, skins.CurrentSkinTrailID));
    }

    void Dress()
    {
        var skins = SkinsManager.Instance!;
        SkinConfig body = skins.GetConfigForBalls(skins.CurrentSkinBallID), trail = skins.GetConfigForTrails(skins.CurrentSkinTrailID);
        ball.Tint = body.Color ?? Color.White;
        ball.TrailColors = trail.Color is { } color ? (Color.Mix(color, Color.White, 0.5f), color) : _plainTrail;
        _effects?.Destroy();
        ball.Object.Add(_effects = new SceneObject("Skin"));
        if (body.skinGameEffect != null) _effects.Add(body.skinGameEffect());
        if (trail.skinGameEffect != null) _effects.Add(trail.skinGameEffect());
    }
}
