namespace Spindrift.Engine;

/// <summary>Something went wrong with the file or record of that name.</summary>
public sealed record SaveTrouble(SaveTroubleKind Kind, string Name, string Cause)
{
    public override string ToString() => Kind switch
    {
        SaveTroubleKind.Restored => $"{Name} is damaged; its last good copy takes its place, and what is left is kept aside. {Cause}",
        SaveTroubleKind.BegunAnew => $"{Name} is damaged and begins anew; the old one is kept aside. {Cause}",
        SaveTroubleKind.OutOfReach => $"{Name} can neither be read nor kept aside, and will not be saved. {Cause}",
        _ => $"{Name} could not be saved: {Cause}",
    };
}

public enum SaveTroubleKind
{
    /// <summary>It was damaged or missing, and the last good one has taken its place: nothing is lost.</summary>
    Restored,

    /// <summary>It was damaged, and there is no good one.</summary>
    BegunAnew,

    /// <summary>The system does not let the game at it. It may be whole, so it is never written over.</summary>
    OutOfReach,

    /// <summary>A pass found no room. Told once until one succeeds again.</summary>
    DiskFull,

    /// <summary>A pass failed for another reason. Told once as well.</summary>
    Refused,
}
