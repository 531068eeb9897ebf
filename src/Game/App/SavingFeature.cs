namespace Spindrift.App;

/// <summary>Tells the player about problems with saving their progress.</summary>
sealed class SavingFeature : Feature
{
    public override void Preload()
    {
        // Several files or records may be damaged at once, but one message is enough.
        var told = new HashSet<SaveTroubleKind>();
        Saving.Trouble += trouble =>
        {
            if (trouble.Kind is SaveTroubleKind.Restored or SaveTroubleKind.BegunAnew && !told.Add(trouble.Kind)) return;
            Toast.Log(TextOf(trouble.Kind), Toast.LogLevel.Error);
        };
    }

    static string? TextOf(SaveTroubleKind kind) => kind switch
    {
        SaveTroubleKind.Restored => Localization.Get("save_restored"),
        SaveTroubleKind.BegunAnew => Localization.Get("save_begun_anew"),
        SaveTroubleKind.DiskFull => Localization.Get("no_room_on_device"),
        _ => Localization.Get("save_refused"),
    };
}
