/*
 * Reads, writes and copies one data file, described by the arguments, on worker threads. The
 * public methods pick a routine by storage type and hand it to Work, which queues it in FileTurns
 * under the file's path and delivers the result to the callback on the main thread. Inside a
 * routine, the access provider's claims keep readers and writers of the sandbox file apart. Exist
 * is the exception: it answers on the calling thread.
 */
using Spindrift.Engine;
using ContentType = Spindrift.Core.FileUtils.FileContentType;
using StorageType = Spindrift.Core.FileUtils.StorageType;

namespace Spindrift.Core;

/// <summary>
/// Works with packaged files that are plain files. For systems where they are not, override
/// <see cref="IsBundleExist"/> and <see cref="ReadBundle"/>.
/// </summary>
public class BaseFileOperations(FileAccessProvider accessProvider, FileUtils.FileUtilsOpArgs args) : IFileOperations
{
    protected FileUtils.FileUtilsOpArgs Args => args;

    /// <summary>
    /// Throws only when a routine uses it, thus on the worker, where Work logs the error and the
    /// callback still comes.
    /// </summary>
    string Sandbox => args.filePath_sandbox ?? throw new IOException("the name leads out of the storage");

    string Bundle => args.filePath_bundle ?? throw new IOException("the name leads out of the storage");

    public virtual void ReadFile(Action<object?>? callback)
    {
        if (args.storageType == StorageType.sandbox) Work("ReadFromSandbox", args.filePath_sandbox, ReadFromSandbox, callback);
        else if (args.storageType == StorageType.bundle) Work("ReadFromBundle", args.filePath_bundle, ReadFromBundle, callback);
        else callback?.Invoke(false);
    }

    public virtual void WriteInFile(Action<bool>? callback, object? data)
    {
        if (args.storageType == StorageType.sandbox) Work("WriteInSandbox", args.filePath_sandbox, () => WriteInSandbox(data), callback);
        else callback?.Invoke(false);
    }

    public virtual void CopyFileToSandbox(Action<bool, object?>? callback, bool replace) => Work(
        "CopyFileToSandbox", args.filePath_sandbox, () => CopyToSandbox(replace), content => callback?.Invoke(content != null, content));

    public virtual bool Exist() => args.storageType switch
    {
        StorageType.bundle => IsBundleExist(),
        StorageType.sandbox => args.filePath_sandbox is { } path && accessProvider.Read(path, () => FileUtils.Instance.FileExists(path)),
        _ => false,
    };

    protected virtual bool IsBundleExist() => args.filePath_bundle is { } path && FileUtils.Instance.FileExists(path);

    /// <summary>Reads the packaged file on the calling thread.</summary>
    protected virtual byte[] ReadBundle() => FileUtils.Instance.ReadAllBytes(Bundle);

    object? ReadFromBundle()
    {
        if (IsBundleExist()) return ToContent(ReadBundle());
        Log.Error($"ReadFromBundle({args.filePath_bundle}): file not exist");
        return null;
    }

    /// <summary>
    /// The read claim is given back before the write claim is requested; nested, the write would
    /// wait forever for its own reader. Another thread may create the file between the two, so it
    /// is looked for again before copying.
    /// </summary>
    object? ReadFromSandbox() =>
        accessProvider.Read(Sandbox, ReadIfThere) ?? accessProvider.Write(Sandbox, () => ReadIfThere() ?? CopyBundle());

    /// <summary>
    /// Without a packaged file the result is null, and so a failure for the callback, even if the
    /// sandbox has a copy.
    /// </summary>
    object? CopyToSandbox(bool replace) =>
        IsBundleExist() ? accessProvider.Write(Sandbox, () => (replace ? null : ReadIfThere()) ?? CopyBundle()) : null;

    bool WriteInSandbox(object? data)
    {
        // Null data, or data whose type does not match the content type, throws here or in the
        // casts below; Work turns that into false.
        ArgumentNullException.ThrowIfNull(data);
        return accessProvider.Write(Sandbox, () =>
        {
            if (args.fileContentType == ContentType.textData) FileUtils.Instance.WriteAllText(Sandbox, (string)data);
            else if (args.fileContentType == ContentType.binaryData) FileUtils.Instance.WriteAllBytes(Sandbox, (byte[])data);
            else return false;
            return true;
        });
    }

    object? ReadIfThere() => FileUtils.Instance.FileExists(Sandbox) ? ToContent(FileUtils.Instance.ReadAllBytes(Sandbox)) : null;

    /// <summary>
    /// Call it only under the write claim. Content is converted before anything is written, so an
    /// unknown content type leaves the sandbox untouched.
    /// </summary>
    object? CopyBundle()
    {
        var bytes = ReadBundle();
        var content = ToContent(bytes);
        if (content != null) FileUtils.Instance.WriteAllBytes(Sandbox, bytes);
        return content;
    }

    object? ToContent(byte[] bytes) => args.fileContentType switch
    {
        ContentType.textData => FileUtils.TextOf(bytes),
        ContentType.binaryData => bytes,
        _ => null,
    };

    /// <summary>
    /// FileTurns requires work that does not throw, so exceptions end here as a log line and the
    /// default result: null for content, false for a write.
    /// </summary>
    static void Work<T>(string name, string? path, Func<T?> work, Action<T?>? callback) => FileTurns.Later(
        path ?? "",
        () =>
        {
            try
            {
                return work();
            }
            catch (Exception e)
            {
                Log.Error($"{name}({path}): Exception: {e.Message}");
                return default;
            }
        },
        result => callback?.Invoke(result));
}
