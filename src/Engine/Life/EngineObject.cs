namespace Spindrift.Engine;

/// <summary>Everything that can be destroyed: scene objects, their components and loaded assets.</summary>
public abstract class EngineObject
{
    /// <summary>Turns true when the destruction runs, not when it is asked for.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Asked to go at the end of this frame.</summary>
    internal bool IsDoomed;

    /// <summary>Its destruction runs right now, or has run.</summary>
    internal bool IsEnding;

    /// <summary>Asks for it to go at the end of this frame; until then it works on.</summary>
    public void Destroy()
    {
        if (Game.IsRunning) Game.Current.Destroy(this);
    }
}
