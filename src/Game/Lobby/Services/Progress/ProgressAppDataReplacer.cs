namespace Spindrift.Lobby;

/// <summary>Restores the checkpoint that was chosen in the last launch, once, before anything opens the player's files.</summary>
public sealed class ProgressAppDataReplacer : LoadingStage
{
    public const string key = "checkPointToLoadName";

    public string[] additionalStringKeys = [];

    public override void StartStage()
    {
        if (Preferences.Has(key))
        {
            new AppDataProcessor(additionalStringKeys).Load(Preferences.GetText(key));
            Preferences.Delete(key);
            Saving.Now();
        }
        OnStageFinished();
    }
}
