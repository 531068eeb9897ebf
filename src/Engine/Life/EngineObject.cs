namespace Spindrift.Engine;

/// <summary>Everything that can be destroyed: scene objects, their components and loaded assets.</summary>
public abstract class EngineObject
{
    /// <summary>Turns true when the destruction runs, not when it is asked for.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Asked to go at the end of this frame.</summary>
    internal bool IsDoomed;
}
