namespace Spindrift.Engine;

/// <summary>
/// One thing that an animator can be doing. A state without a clip leaves everything at rest and counts each second as one play.
/// </summary>
public sealed class AnimationState(string name, AnimationClip? clip = null, params StateBehaviour[] behaviours)
{
    public AnimationState() : this("") { }

    public string Name = name;
    public AnimationClip? Clip = clip;
    public StateBehaviour[] Behaviours = behaviours;
    public SubMachine? Machine;

    int? _shortNameHash, _fullPathHash;

    public int ShortNameHash => _shortNameHash ??= TextHash.Of(Name);

    /// <summary>Hash of the full path, which is "Base Layer.NAME" or "Base Layer.MACHINE.NAME".</summary>
    public int FullPathHash => _fullPathHash ??= TextHash.Of($"{Machine?.Path ?? Animator.Layer}.{Name}");
}

/// <summary>Groups the states that name it. Its behaviours are told about each of them.</summary>
public sealed class SubMachine(string name, params StateBehaviour[] behaviours)
{
    public SubMachine() : this("") { }

    public string Name = name;
    public StateBehaviour[] Behaviours = behaviours;

    internal string Path => $"{Animator.Layer}.{Name}";
}

/// <summary>A state while it plays. The time counts plays: it goes on beyond 1 whether the clip loops or not.</summary>
public readonly record struct StateInfo(AnimationState State, float NormalizedTime);
