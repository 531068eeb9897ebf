using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>The link that the game was started with. On a desktop no link reaches a game that is already running.</summary>
public sealed class OpeningLink(string? link) : IAppLinks
{
    public event Action<string>? Activated { add { } remove { } }

    public string? Opening => link;
}
