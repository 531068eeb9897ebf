using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>Makes up the token of this installation. It opens nothing.</summary>
public sealed class HouseInstallations : IFirebaseInstallations
{
    string? _token;

    public Task<string> GetTokenAsync(bool forceRefresh)
    {
        if (forceRefresh || _token is null) _token = Guid.NewGuid().ToString("N");
        return Task.FromResult(_token);
    }
}
