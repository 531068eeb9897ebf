namespace Spindrift.Dormant;

/// <summary>A clickable object in the world. It needs a collider.</summary>
public class ClickableObject : Clickable;
