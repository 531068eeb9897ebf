using Spindrift.Core;

namespace Spindrift.Dormant;

public sealed class GenericHoldProvider(Func<bool> condition) : IHoldProvider
{
    public bool IsBusy => condition();
}
