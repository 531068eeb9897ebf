namespace Spindrift.Dormant;

/// <summary>An object that can show one of several named looks.</summary>
public interface IObjectContainerView
{
    event Action<IObjectContainerView>? OnClick;

    string Name { get; }

    /// <summary>Names of the looks that the player can choose.</summary>
    IEnumerable<string> States { get; }

    string? ActiveState { get; }

    /// <param name="useDefaultBehaviour">True for a stored or forced state, false for one that the player has just chosen.</param>
    void SetState(string? state, bool useDefaultBehaviour);

    /// <summary>Preview picture of a state.</summary>
    PathAndBundleNamePair? GetView(string state);
}
