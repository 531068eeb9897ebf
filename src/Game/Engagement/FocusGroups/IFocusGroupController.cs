namespace Spindrift.Engagement;

public interface IFocusGroupController
{
    event Action? FocusGroupChanged;

    /// <summary>Whether the group is final for now, with no request to the server pending.</summary>
    bool IsLoaded { get; }
}

public sealed class FakeFocusGroupController : IFocusGroupController
{
    public event Action? FocusGroupChanged { add { } remove { } }

    public bool IsLoaded => true;
}
