namespace Spindrift.Framework;

public interface IOpenPopupsRegistry
{
    /// <summary>The open window or popup that was shown last.</summary>
    IUIDisplayWindow? TopWindow { get; }

    /// <summary>Hides every open window and popup, the newest first.</summary>
    void CloseAll();
}
