namespace Spindrift.Engine;

/// <summary>Something that an animator can be doing. Without a clip things are at rest, and a second counts as one play.</summary>
public sealed class AnimationState(string name, AnimationClip? clip = null, params StateBehaviour[] behaviours)
{
    public AnimationState() : this("") { }

    public string Name = name;
    public AnimationClip? Clip = clip;
    public StateBehaviour[] Behaviours = behaviours;
    public SubMachine? Machine;

    int? _shortNameHash, _fullPathHash;

    public int ShortNameHash => _shortNameHash ??= TextHash.Of(Name);

    /// <summary>Of "Base Layer.NAME", or "Base Layer.MACHINE.NAME".</summary>
    public int FullPathHash => _fullPathHash ??= TextHash.Of($"{Machine?.Path ?? Animator.Layer}.{Name}");
}

/// <summary>States that belong together name the same one. Its behaviours hear of each of them as well.</summary>
public sealed class SubMachine(string name, params StateBehaviour[] behaviours)
{
    public SubMachine() : this("") { }

    public string Name = name;
    public StateBehaviour[] Behaviours = behaviours;

    internal string Path => $"{Animator.Layer}.{Name}";
}

/// <summary>A state while it plays. The time counts its plays, and goes on beyond 1 whether it loops or not.</summary>
public readonly record struct StateInfo(AnimationState State, float NormalizedTime);
