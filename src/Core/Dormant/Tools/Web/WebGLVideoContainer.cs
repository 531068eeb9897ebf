using Spindrift.Core;

namespace Spindrift.Dormant;

/// <summary>Finds the packaged file of a video of the content project.</summary>
public sealed class WebGLVideoContainer : SingletonDatasheet<WebGLVideoContainer>
{
    const string Folder = "video";

    /// <summary>Paths in the content project, and the packaged file for each.</summary>
    public List<string> assetPaths = [], streamingPaths = [];

    public void Clear()
    {
        assetPaths.Clear();
        streamingPaths.Clear();
    }

    /// <summary>Copies a video to the packaged files. Called when the content is built.</summary>
    public void Add(string assetPath)
    {
        var packaged = $"{Folder}/{assetPath.Replace('/', '_').Replace('\\', '_').Replace(' ', '_')}";
        var path = FileUtils.GetBundlePathToFile(packaged);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.Copy(assetPath, path, overwrite: true);
        var i = assetPaths.IndexOf(assetPath);
        if (i >= 0)
        {
            streamingPaths[i] = packaged;
            return;
        }
        assetPaths.Add(assetPath);
        streamingPaths.Add(packaged);
    }

    /// <summary>The full path of the packaged file; null for an unknown video.</summary>
    public string? Get(string assetPath) =>
        assetPaths.IndexOf(assetPath) is >= 0 and var i ? FileUtils.GetBundlePathToFile(streamingPaths[i]) : null;
}
