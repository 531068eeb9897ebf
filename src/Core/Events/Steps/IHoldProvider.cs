namespace Spindrift.Core;

/// <summary>Says whether something is busy, so that others can wait.</summary>
public interface IHoldProvider
{
    bool IsBusy { get; }
}
