namespace Spindrift.Framework;

public interface IOpenPopupsRegistry
{
    /// <summary>The open window or popup that was shown last.</summary>
    IUIDisplayWindow? TopWindow { get; }

    /// <summary>Closes all open windows and popups, newest first.</summary>
    void CloseAll();
}
