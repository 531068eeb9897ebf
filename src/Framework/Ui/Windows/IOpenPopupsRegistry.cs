namespace Spindrift.Framework;

public interface IOpenPopupsRegistry
{
    /// <summary>The open window that was shown last.</summary>
    IUIDisplayWindow? TopWindow { get; }

    /// <summary>Hides every open window, the newest first.</summary>
    void CloseAll();
}
