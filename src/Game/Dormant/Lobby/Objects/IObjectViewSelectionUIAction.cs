namespace Spindrift.Dormant;

/// <summary>A window for choosing looks. Its routines end when it closes. Its events pass the name of a container, and a state.</summary>
public interface IObjectViewSelectionUIAction
{
    /// <summary>Raised to return to the stored state.</summary>
    event Action<string>? ResetStateEvent;

    event Action<string, string>? SaveStateEvent;

    /// <summary>Raised to preview a state.</summary>
    event Action<string, string>? SetStateEvent;

    IEnumerator Show(IObjectContainerView container, bool isFromSequencerCommand);

    IEnumerator ShowMany(IReadOnlyList<IObjectContainerView> containers);

    void Cancel();
}

/// <summary>Stores the chosen states.</summary>
public interface IObjectContainerViewStateProvider
{
    string? GetState(string containerName);

    void SaveState(string containerName, string state);
}
