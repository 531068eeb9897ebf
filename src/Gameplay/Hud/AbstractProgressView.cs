using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Shows the player's progress in a level.</summary>
public abstract class AbstractProgressView : Component
{
    public abstract void UpdateView(int level);
}
