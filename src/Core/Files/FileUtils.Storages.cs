namespace Spindrift.Core;

/// <summary>Operations by name and storage, on worker threads. Readers and writers of a file wait for each other.</summary>
public partial class FileUtils
{
    /// <summary>The paths of a file in both storages, and its content.</summary>
    public readonly struct FileUtilsOpArgs
    {
        public readonly StorageType storageType;
        public readonly FileContentType fileContentType;
        public readonly string fileName, sandBoxFileName;

        /// <summary>The full path; null when the name leads out of the storage.</summary>
        public readonly string? filePath_bundle, filePath_sandbox;

        public FileUtilsOpArgs(StorageType storageType, string fileName, FileContentType fileContentType)
            : this(storageType, fileName, fileName, fileContentType) { }

        public FileUtilsOpArgs(StorageType storageType, string fileName, string sandBoxFileName, FileContentType fileContentType)
        {
            this.storageType = storageType;
            this.fileContentType = fileContentType;
            this.fileName = fileName;
            this.sandBoxFileName = sandBoxFileName;
            filePath_bundle = GetPathToFile(fileName, StorageType.bundle);
            filePath_sandbox = GetPathToFile(sandBoxFileName, StorageType.sandbox);
        }
    }

    public virtual IFileOperations GetFileOperations(FileUtilsOpArgs args) => new BaseFileOperations(AccessProvider, args);

    public void ReadFile(FileUtilsOpArgs args, Action<object?>? callback) => GetFileOperations(args).ReadFile(callback);

    public void WriteInFile(FileUtilsOpArgs args, Action<bool>? callback, object? data) => GetFileOperations(args).WriteInFile(callback, data);

    public void copyFileToSandbox(FileUtilsOpArgs args, Action<bool, object?>? callback, bool replace) =>
        GetFileOperations(args).CopyFileToSandbox(callback, replace);

    public bool Exist(string fileName, StorageType storageType) =>
        GetFileOperations(new FileUtilsOpArgs(storageType, fileName, FileContentType.binaryData)).Exist();

    /// <summary>Deletes a file. Returns whether there was one and it is gone. Packaged files are never deleted.</summary>
    public bool Delete(string fileName, StorageType storageType)
    {
        if (storageType != StorageType.sandbox || !Exist(fileName, storageType)) return false;
        var path = GetSandBoxPathToFile(fileName);
        SafeDelete(path);
        return !FileExists(path);
    }
}
