namespace Spindrift.Modes;

/// <summary>A message from a level to the lobby, such as "play again". Reading it clears it.</summary>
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
