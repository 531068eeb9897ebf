using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The scene in which every run is played. A <see cref="LevelBuilder"/> fills its level.</summary>
public static class RunScene
{
    public static SceneObject Build()
    {
        var ball = new PlayerController();
        return new SceneObject("Run")
        {
            new SceneObject("Camera", at: new Vector3(0, -1.2f, -10)) { new Camera { CanvasUnits = 70 }, new HautVerrierInGameCamera() },
            new SceneObject("Level")
            {
                new LevelManager { m_player = ball },
                new SceneObject("Rings") { new RingsAnchor() },
                new SceneObject("Ball", tag: "Player", scale: 0.32f) { new CircleCollider(), new Body(), ball },
            },
            TextRendererParticleSystem.Build(),
        };
    }
}
