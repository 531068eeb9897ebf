namespace Spindrift.Lobby;

/// <summary>Saves and loads checkpoints for the buttons of developers. In builds without the debug tools its object is removed.</summary>
public sealed class ProgressSaver : Component
{
    /// <summary>Contains the name of the checkpoint to load.</summary>
    public IText? label;

    /// <summary>Contains the name of the checkpoint to save.</summary>
    public InputField? cpNameInput;

    /// <summary>Quits the game. The next launch starts from the checkpoint.</summary>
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
