using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>Makes up a token for this installation. It gives access to nothing.</summary>
public sealed class HouseInstallations : IFirebaseInstallations
{
    string? _token;

    public Task<string> GetTokenAsync(bool forceRefresh)
    {
        if (forceRefresh || _token is null) _token = Guid.NewGuid().ToString("N");
        return Task.FromResult(_token);
    }
}
