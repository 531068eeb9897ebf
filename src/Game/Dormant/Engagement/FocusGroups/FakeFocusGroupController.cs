/*
 * Reports itself as loaded from the start and discards subscribers to its event.
 */
using Spindrift.Engagement;

namespace Spindrift.Dormant;

public sealed class FakeFocusGroupController : IFocusGroupController
{
    public event Action? FocusGroupChanged { add { } remove { } }

    public bool IsLoaded => true;
}
