using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>A desktop opens a link by starting the game with it. None reaches a game that runs already.</summary>
public sealed class OpeningLink(string? link) : IAppLinks
{
    public event Action<string>? Activated { add { } remove { } }

    public string? Opening => link;
}
