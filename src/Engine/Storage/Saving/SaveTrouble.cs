namespace Spindrift.Engine;

/// <summary>A problem with the saved file or record of this name.</summary>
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
    /// <summary>It was damaged or missing, and was replaced by the last good one. Nothing is lost.</summary>
    Restored,

    /// <summary>It was damaged and there is no good copy, so it starts from nothing.</summary>
    BegunAnew,

    /// <summary>The system denies access. The file may be whole, so it is never overwritten.</summary>
    OutOfReach,

    /// <summary>The disk is full. Reported once until saving succeeds again.</summary>
    DiskFull,

    /// <summary>Saving failed for another reason. Reported once until it succeeds again.</summary>
    Refused,
}
