using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Shows how far the player has come in a level.</summary>
public abstract class AbstractProgressView : Component
{
    public abstract void UpdateView(int level);
}
