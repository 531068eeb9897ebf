namespace Spindrift.Engagement;

public interface IFocusGroupController
{
    event Action? FocusGroupChanged;

    /// <summary>Whether the group is final for now, with no request to the server pending.</summary>
    bool IsLoaded { get; }
}
