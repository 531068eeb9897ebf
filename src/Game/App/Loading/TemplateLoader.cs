namespace Spindrift.App;

/// <summary>The start of this game: its features, and the note of when it first happened.</summary>
sealed class TemplateLoader : Loader
{
    /// <summary>Unix seconds.</summary>
    const string InstallDate = "InstallDate";

    public override IEnumerator init()
    {
        if (!Preferences.Has(InstallDate))
            Preferences.Set(InstallDate, int.CreateSaturating(new DateTimeOffset(DateTimeProvider.UtcNow).ToUnixTimeSeconds()));
        return base.init();
    }
}
