using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The border of the play area: a ball that comes here stops.</summary>
public sealed class BorderTrigger : Component, ITriggered
{
    public void TriggerEntered(Body body)
    {
        if (body.Object.Tag == "Player") body.Simulated = false;
    }
}
