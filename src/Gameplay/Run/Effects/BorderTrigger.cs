using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The border of the play area. It stops a ball that touches it.</summary>
public sealed class BorderTrigger : Component, ITriggered
{
    public void TriggerEntered(Body body)
    {
        if (body.Object.Tag == "Player") body.Simulated = false;
    }
}
