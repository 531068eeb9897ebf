namespace Spindrift.Framework;

/// <summary>A store that delivers bundles in asset packs. Only a build whose sources say so needs one.</summary>
public interface IAssetPackDelivery
{
    bool IsDownloaded(string packName);

    IAssetPackRequest RetrieveAssetPackAsync(string packName);

    IAssetPackOperation<bool> RemoveAssetPack(string packName);

    /// <summary>In bytes.</summary>
    IAssetPackOperation<long> GetDownloadSize(string packName);

    /// <summary>Asks the player whether to download without Wi-Fi.</summary>
    IAssetPackOperation<ConfirmationDialogResult> ShowCellularDataConfirmation();
}

public interface IAssetPackOperation<out T>
{
    bool IsDone { get; }

    /// <summary>Its name; null for none.</summary>
    string? Error { get; }

    T Result { get; }
}

public interface IAssetPackRequest
{
    bool IsDone { get; }

    AssetDeliveryStatus Status { get; }

    /// <summary>Its name; null for none.</summary>
    string? Error { get; }

    /// <summary>0 to 1.</summary>
    float DownloadProgress { get; }

    AssetLocation? GetAssetLocation(string assetName);

    void AttemptCancel();
}

/// <summary>Where something begins inside a file.</summary>
public sealed record AssetLocation(string Path, long Offset = 0);

public enum AssetDeliveryStatus
{
    Pending,
    Retrieving,
    Available,
    Loading,
    Loaded,
    Failed,
    WaitingForWifi,
    RequiresUserConfirmation,
}

public enum ConfirmationDialogResult
{
    Unknown,
    Accepted,
    Denied,
}
