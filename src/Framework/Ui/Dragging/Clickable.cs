using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Reports when its object is pressed and released.</summary>
public abstract class Clickable : Component, IPressHandler
{
    public event Action? ClickStarted, ClickEnded;

    /// <summary>Whether clicks are allowed. Listeners must check it, since presses are reported in any case.</summary>
    public bool CanClick { get; private set; }

    public void SetClickAbility(bool flag) => CanClick = flag;

    protected virtual void StartClick(Pointer finger) => Events.Tell(ClickStarted);

    protected virtual void EndClick(Pointer finger) => Events.Tell(ClickEnded);

    /// <summary>Moves an object towards a target, at most as far as its speed allows in this frame.</summary>
    protected static void MoveTowards(SceneObject o, Vector2 target, float speed)
    {
        var way = target - o.WorldPosition.AsVector2();
        var reach = speed * Time.Delta;
        o.WorldPosition += new Vector3(way.Length() <= reach ? way : Vector2.Normalize(way) * reach, 0);
    }

    void IPressHandler.Press(Pointer finger) => StartClick(finger);

    void IPressHandler.Release(Pointer finger) => EndClick(finger);
}

/// <summary>A clickable object on a canvas.</summary>
public class ClickableUIObject : Clickable
{
    /// <summary>Pixels per unit of speed and distance, which is a hundred canvas units, as for sprites.</summary>
    public static float WorldUnit => 100 * Screen.Scale;
}
