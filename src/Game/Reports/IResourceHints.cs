namespace Spindrift.Reports;

/// <summary>Hears why the player's resources are about to change, for the reports about them.</summary>
public interface IResourceHints
{
    const float DefaultSeconds = 2;

    /// <param name="reason">Stands for every change within the time.</param>
    /// <param name="timeout">Real seconds for which the reason holds; 0: until the next one is given.</param>
    void HintResourceChange(string reason, float timeout = DefaultSeconds);
}
