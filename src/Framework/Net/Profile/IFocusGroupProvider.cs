namespace Spindrift.Framework;

/// <summary>Provides the test group that the player belongs to.</summary>
public interface IFocusGroupProvider
{
    event Action<IFocusGroupProvider>? FocusGroupUpdated;

    bool Initialized { get; }

    string FocusGroupId { get; }
}
