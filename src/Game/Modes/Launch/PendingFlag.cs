namespace Spindrift.Modes;

/// <summary>Word that a level leaves for the lobby, such as "again": whoever reads it first takes it away.</summary>
public sealed class PendingFlag
{
    public bool IsSet { get; set; }

    public bool Consume()
    {
        var wasSet = IsSet;
        IsSet = false;
        return wasSet;
    }
}
