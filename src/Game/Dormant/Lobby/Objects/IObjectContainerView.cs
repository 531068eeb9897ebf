namespace Spindrift.Dormant;

/// <summary>An object that shows one of several named looks.</summary>
public interface IObjectContainerView
{
    event Action<IObjectContainerView>? OnClick;

    string Name { get; }

    /// <summary>Those that the player may choose.</summary>
    IEnumerable<string> States { get; }

    string? ActiveState { get; }

    /// <param name="useDefaultBehaviour">True for a stored or forced state, false for one that the player has just picked.</param>
    void SetState(string? state, bool useDefaultBehaviour);

    /// <summary>The state's preview.</summary>
    PathAndBundleNamePair? GetView(string state);
}
