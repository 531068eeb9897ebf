namespace Spindrift.Core;

/// <summary>Provides the token by which a tester adds this installation to an experiment. It must not be logged.</summary>
public interface IFirebaseInstallations
{
    /// <summary>Gets the token. The task may end on any thread.</summary>
    Task<string> GetTokenAsync(bool forceRefresh);
}
