namespace Spindrift.Core;

/// <summary>Says whether something is busy, so that others can wait.</summary>
public interface IHoldProvider
{
    bool IsBusy { get; }
}

public sealed class GenericHoldProvider(Func<bool> condition) : IHoldProvider
{
    public bool IsBusy => condition();
}
