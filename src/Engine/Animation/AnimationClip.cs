namespace Spindrift.Engine;

/// <summary>
/// Curves that move an object and what is below it, and messages sent on the way. Times run from 0 to 1. Many animators may share a clip.
/// <code>new AnimationClip("hop", 0.4f).Moves(Channel.Y, (0, 0), (0.5f, 60), (1, 0)).Calls(1, "Landed")</code>
/// </summary>
public sealed class AnimationClip(string name, float seconds, bool loops = false) : EngineObject
{
    internal readonly List<(string Path, Channel Channel, Curve Curve)> Tracks = [];
    internal readonly List<(float Time, string Method, object? Argument)> Messages = [];

    public string Name => name;

    public float Seconds => seconds;

    public bool Loops => loops;

    /// <summary>Moves the animator's own object through these points.</summary>
    public AnimationClip Moves(Channel channel, params (float Time, float Value)[] points) => Moves("", channel, points);

    /// <summary>Moves the object at a path below the animator, such as "Body/Wing". Nothing happens where there is none.</summary>
    public AnimationClip Moves(string path, Channel channel, params (float Time, float Value)[] points) =>
        Moves(path, channel, Curve.Through(points));

    public AnimationClip Moves(string path, Channel channel, Curve curve)
    {
        Tracks.Add((path, channel, curve));
        return this;
    }

    /// <summary>Sends a message to the animator's object at a time. Its receiver takes the argument if there is one.</summary>
    public AnimationClip Calls(float time, string method, object? argument = null)
    {
        Messages.Add((time, method, argument));
        return this;
    }

    public override string ToString() => name;
}
