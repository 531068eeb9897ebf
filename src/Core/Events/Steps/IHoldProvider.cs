namespace Spindrift.Core;

/// <summary>Tells whether something is busy, so that others hold back their own work.</summary>
public interface IHoldProvider
{
    bool IsBusy { get; }
}

public sealed class GenericHoldProvider(Func<bool> condition) : IHoldProvider
{
    public bool IsBusy => condition();
}
