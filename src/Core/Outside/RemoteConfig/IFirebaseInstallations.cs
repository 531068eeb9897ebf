namespace Spindrift.Core;

/// <summary>Knows the token by which a tester enters this installation into an experiment. It belongs into no log.</summary>
public interface IFirebaseInstallations
{
    /// <summary>The task may end on any thread.</summary>
    Task<string> GetTokenAsync(bool forceRefresh);
}
