namespace Spindrift.Lobby;

/// <summary>Stands behind a developer's buttons for checkpoints. In builds without the debug tools it goes, with its object.</summary>
public sealed class ProgressSaver : Component
{
    /// <summary>Names the checkpoint to load.</summary>
    public IText? label;

    /// <summary>Names the checkpoint to save.</summary>
    public InputField? cpNameInput;

    /// <summary>Ends the game; the next launch begins at the checkpoint.</summary>
    public static void Load(string cpName)
    {
        Preferences.Set(ProgressAppDataReplacer.key, cpName);
        DeviceIDHelper.Reset();
        ApplicationHelper.Quit();
    }

    public void SaveCLick()
    {
        if (cpNameInput?.Text.Trim() is { } name && AppDataProcessor.IsName(name)) new AppDataProcessor().Save(name);
    }

    public void LoadCLick()
    {
        if (label?.Text is { Length: > 0 } name) Load(name);
    }

    protected override void Start()
    {
        if (!DebugModel.allowDebugTools) Object.Destroy();
    }
}
