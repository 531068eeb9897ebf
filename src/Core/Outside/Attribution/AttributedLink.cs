namespace Spindrift.Core;

/// <summary>What the attribution service knows about a link, or that there is none.</summary>
public sealed record AttributedLink(DeepLinkStatus Status, IReadOnlyDictionary<string, object?>? Values = null)
{
    /// <summary>Whether the link was followed before the game was installed.</summary>
    public bool IsDeferred { get; init; }

    public DeepLinkError Error { get; init; }
}

public enum DeepLinkStatus
{
    FOUND,
    NOT_FOUND,
    ERROR,
}

public enum DeepLinkError
{
    UNEXPECTED,
    TIMEOUT,
    NETWORK,
    HTTP_STATUS_CODE,
}
