namespace Spindrift.Framework;

/// <summary>Tells the test cohort that the player belongs to.</summary>
public interface IFocusGroupProvider
{
    event Action<IFocusGroupProvider>? FocusGroupUpdated;

    bool Initialized { get; }

    string FocusGroupId { get; }
}
