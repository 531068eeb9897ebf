namespace Spindrift.Gameplay;

/// <summary>Told the reason before the player's resources change, so that reports can include it.</summary>
public interface IResourceHints
{
    const float DefaultSeconds = 2;

    /// <summary>Announces the reason for the next changes.</summary>
    /// <param name="reason">Applies to every change within the time.</param>
    /// <param name="timeout">Real seconds for which the reason applies; 0 until the next one.</param>
    void HintResourceChange(string reason, float timeout = DefaultSeconds);
}

public static class ResourceReasons
{
    /// <summary>Announces the reason for the changes that follow: <c>variables.For("revive").SubtractCurrency(…)</c>.</summary>
    public static IGlobalVariables For(this IGlobalVariables variables, string reason)
    {
        Resolver.Find<IResourceHints>()?.HintResourceChange(reason);
        return variables;
    }
}
