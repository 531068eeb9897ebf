namespace Spindrift.App;

/// <summary>Starts the game's services, and records the date of the first start.</summary>
sealed class TemplateLoader : Loader
{
    /// <summary>Preference with the date of the first start in Unix seconds.</summary>
    const string InstallDate = "InstallDate";

    public override IEnumerator init()
    {
        // Fails if the preferences cannot be read. Otherwise cards and upgrades would seem lost, and new ones would be paid for but never
        // saved.
        if (!Preferences.TryRead()) throw new IOException($"{Preferences.FileName} cannot be read");
        if (!Preferences.Has(InstallDate))
            Preferences.Set(InstallDate, int.CreateSaturating(new DateTimeOffset(DateTimeProvider.UtcNow).ToUnixTimeSeconds()));
        return base.init();
    }
}
