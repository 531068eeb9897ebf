namespace Spindrift.Engine;

/// <summary>The numbers that an animator's clips have moved so far, each with its value at rest.</summary>
sealed class Rig(SceneObject root)
{
    sealed class Joint(SceneObject target, Channel channel, float rest)
    {
        public readonly SceneObject Target = target;
        public readonly Channel Channel = channel;
        public readonly float Rest = rest;
        public float Shown = rest, Held = rest, Wanted;
    }

    readonly List<Joint> _joints = [];
    readonly Dictionary<AnimationClip, Joint?[]> _jointsOfClips = [];

    /// <summary>Remembers the present pose, for a fade to start from.</summary>
    internal void Hold()
    {
        foreach (var joint in _joints) joint.Held = joint.Shown;
    }

    /// <summary>Shows a moment of a clip, mixed into the held pose by a share. What the clip does not move goes to rest.</summary>
    internal void Show(AnimationClip? clip, float time, float share = 1)
    {
        var moved = clip is null ? [] : JointsOf(clip);
        foreach (var joint in _joints) joint.Wanted = joint.Rest;
        for (var i = 0; i < moved.Length; i++)
            if (moved[i] is { } joint) joint.Wanted = clip!.Tracks[i].Curve.At(time) + (joint.Channel.IsRelative ? joint.Rest : 0);
        for (var i = 0; i < _joints.Count; i++)
        {
            var joint = _joints[i];
            var value = share >= 1 ? joint.Wanted : float.Lerp(joint.Held, joint.Wanted, share);
            if (value != joint.Shown && !joint.Target.IsDestroyed) joint.Channel.Write(joint.Target, joint.Shown = value);
        }
    }

    Joint?[] JointsOf(AnimationClip clip)
    {
        if (_jointsOfClips.TryGetValue(clip, out var joints)) return joints;
        joints = new Joint?[clip.Tracks.Count];
        for (var i = 0; i < joints.Length; i++) joints[i] = JointAt(clip.Tracks[i].Path, clip.Tracks[i].Channel);
        return _jointsOfClips[clip] = joints;
    }

    Joint? JointAt(string path, Channel channel)
    {
        if ((path == "" ? root : root.Find(path)) is not { } target) return null;
        var joint = _joints.Find(j => j.Target == target && j.Channel == channel);
        if (joint is null) _joints.Add(joint = new Joint(target, channel, channel.Read(target)));
        return joint;
    }
}
