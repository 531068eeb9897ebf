namespace Spindrift.Engagement;

public interface IFocusGroupController
{
    event Action? FocusGroupChanged;

    /// <summary>The group is settled: nothing waits for the server.</summary>
    bool IsLoaded { get; }
}

public sealed class FakeFocusGroupController : IFocusGroupController
{
    public event Action? FocusGroupChanged { add { } remove { } }

    public bool IsLoaded => true;
}
