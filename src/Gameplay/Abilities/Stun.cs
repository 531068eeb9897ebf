using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Holds all rings still for a while. In a duel both balls may do so at once: the rings move again when the last one ends.
/// </summary>
sealed class Stun(Stun.Kind kind)
{
    internal enum Kind
    {
        Shockwave,
        Lightning,
    }

    sealed class Holders
    {
        public readonly int[] Count = new int[2];
    }

    IRingLevelOwner? _held;
    float _left;

    internal bool IsOn => _held != null;

    internal void Begin(IRingLevelOwner level, float seconds)
    {
        _left = seconds;
        if (IsOn) return;
        _held = level;
        if (Game.Shared<Holders>().Count[(int)kind]++ == 0) Set(level, true);
    }

    internal void Step()
    {
        if (IsOn && (_left -= Time.Delta) <= 0) End();
    }

    internal void End()
    {
        if (_held is not { } level) return;
        _held = null;
        if (--Game.Shared<Holders>().Count[(int)kind] == 0) Set(level, false);
    }

    void Set(IRingLevelOwner level, bool stun)
    {
        if (kind == Kind.Shockwave) level.StunRingShockwave(stun);
        else level.StunRingLightingChain(stun);
    }
}
