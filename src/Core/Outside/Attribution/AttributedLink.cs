namespace Spindrift.Core;

/// <summary>What the attribution has made of a link, or of the lack of one.</summary>
public sealed record AttributedLink(DeepLinkStatus Status, IReadOnlyDictionary<string, object?>? Values = null)
{
    /// <summary>It was followed before the game was installed.</summary>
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
