namespace Spindrift.LiveOps;

/// <summary>Opens a popup that explains an event, once in its first run, if the event's parameters ask for it.</summary>
public sealed class SinglePlayerEventPopupTutorialFromGameParameters : Component
{
    public string tutorPref = "", popupName = "";

    /// <summary>Key of the flag in the event's parameters; if empty, <see cref="defaultValue"/> decides.</summary>
    public string gpKey = "";

    public bool defaultValue;

    string? eventTutorPref;

    public bool IsTutorialShown
    {
        get => eventTutorPref != null && Resolver.Need<PersistentPrefsManager>().GetInt(eventTutorPref, 0) == 1;
        private set => Resolver.Need<PersistentPrefsManager>().SetInt(eventTutorPref!, value ? 1 : 0);
    }

    /// <param name="callback">Called when the popup has closed, if this returned true.</param>
    public bool TryShow(BaseSinglePlayerEvent? singleEvent, Action? callback)
    {
        if (singleEvent is not { SequenceNumber: <= 1 }) return false;
        eventTutorPref ??= $"{singleEvent.Name}_{tutorPref}";
        if (IsTutorialShown) return false;

        IsTutorialShown = true;
        var isWanted = gpKey == "" ? defaultValue : singleEvent.GetParameters().GetBool(gpKey, defaultValue);
        if (isWanted) singleEvent.OpenEventPopup(popupName, callback);
        return isWanted;
    }
}
