namespace Spindrift.Dormant;

/// <summary>A chooser. Its routines end when it closes; its events carry a container's name, and a state.</summary>
public interface IObjectViewSelectionUIAction
{
    /// <summary>Back to what is stored.</summary>
    event Action<string>? ResetStateEvent;

    event Action<string, string>? SaveStateEvent;

    /// <summary>To try it on.</summary>
    event Action<string, string>? SetStateEvent;

    IEnumerator Show(IObjectContainerView container, bool isFromSequencerCommand);

    IEnumerator ShowMany(IReadOnlyList<IObjectContainerView> containers);

    void Cancel();
}

/// <summary>Keeps what was chosen.</summary>
public interface IObjectContainerViewStateProvider
{
    string? GetState(string containerName);

    void SaveState(string containerName, string state);
}
