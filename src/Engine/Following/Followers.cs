namespace Spindrift.Engine;

/// <summary>The followers of a game that have values to check each frame.</summary>
sealed class Followers
{
    readonly List<Follower> _asking = [];

    /// <summary>Switches the followers of a component on or off with it, even if one of them switches the component meanwhile.</summary>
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
