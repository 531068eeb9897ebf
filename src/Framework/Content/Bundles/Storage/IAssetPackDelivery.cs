namespace Spindrift.Framework;

/// <summary>A store that delivers bundles in asset packs. Needed only if <see cref="BundlesSources.playAssetDelivery"/> is set.</summary>
public interface IAssetPackDelivery
{
    bool IsDownloaded(string packName);

    IAssetPackRequest RetrieveAssetPackAsync(string packName);

    IAssetPackOperation<bool> RemoveAssetPack(string packName);

    /// <summary>The pack's download size in bytes.</summary>
    IAssetPackOperation<long> GetDownloadSize(string packName);

    /// <summary>Asks the player whether to download without Wi-Fi.</summary>
    IAssetPackOperation<ConfirmationDialogResult> ShowCellularDataConfirmation();
}

public interface IAssetPackOperation<out T>
{
    bool IsDone { get; }

    /// <summary>The name of the error; null if there is none.</summary>
    string? Error { get; }

    T Result { get; }
}

public interface IAssetPackRequest
{
    bool IsDone { get; }

    AssetDeliveryStatus Status { get; }

    /// <summary>The name of the error; null if there is none.</summary>
    string? Error { get; }

    /// <summary>The progress from 0 to 1.</summary>
    float DownloadProgress { get; }

    AssetLocation? GetAssetLocation(string assetName);

    void AttemptCancel();
}

/// <summary>The position of some data inside a file.</summary>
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
