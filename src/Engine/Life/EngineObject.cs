namespace Spindrift.Engine;

/// <summary>Everything that can be destroyed: scene objects, their components and loaded assets.</summary>
public abstract class EngineObject
{
    /// <summary>Whether it has been destroyed. Stays false between the call of <see cref="Destroy"/> and the end of the frame.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Whether it will be destroyed at the end of this frame.</summary>
    internal bool IsDoomed;

    /// <summary>Whether its destruction is running or has run.</summary>
    internal bool IsEnding;

    /// <summary>Destroys it at the end of this frame; until then it works on.</summary>
    public void Destroy()
    {
        if (Game.IsRunning) Game.Current.Destroy(this);
    }
}
