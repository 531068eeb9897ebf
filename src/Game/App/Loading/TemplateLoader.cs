namespace Spindrift.App;

/// <summary>The start of this game: its features, and the note of when it first happened.</summary>
sealed class TemplateLoader : Loader
{
    /// <summary>Unix seconds.</summary>
    const string InstallDate = "InstallDate";

    public override IEnumerator init()
    {
        // Cards and upgrades lie there: the player would find none, and pay for new ones that are never saved.
        if (!Preferences.TryRead()) throw new IOException($"{Preferences.FileName} cannot be read");
        if (!Preferences.Has(InstallDate))
            Preferences.Set(InstallDate, int.CreateSaturating(new DateTimeOffset(DateTimeProvider.UtcNow).ToUnixTimeSeconds()));
        return base.init();
    }
}
