namespace Spindrift.Engine;

/// <summary>The followers of a game that have values to ask for.</summary>
sealed class Followers
{
    readonly List<Follower> _asking = [];

    /// <summary>Brings those of a component in line with it, also when one of them switches it meanwhile.</summary>
    internal static void Switch(Component owner)
    {
        for (var i = 0; i < owner.Followers!.Count; i++) owner.Followers[i].Switch(owner.IsOn);
    }

    internal void Add(Follower follower)
    {
        if (!follower.IsListed) _asking.Add(follower);
        follower.IsListed = true;
    }

    internal void Step()
    {
        var kept = 0;
        for (var i = 0; i < _asking.Count; i++)
        {
            var follower = _asking[i];
            follower.IsListed = follower.IsOn;
            if (!follower.IsOn) continue;
            _asking[kept++] = follower;
            follower.Ask();
        }
        _asking.RemoveRange(kept, _asking.Count - kept);
    }
}
