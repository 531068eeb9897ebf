namespace Spindrift.Framework;

/// <summary>
/// Stores downloaded pictures as files. It is used on background threads and never throws, since pictures can be downloaded again.
/// </summary>
public class PictureCache
{
    public virtual byte[]? Read(string url)
    {
        try
        {
            return FileUtils.Instance.FileExists(PathOf(url)) ? FileUtils.Instance.ReadAllBytes(PathOf(url)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public virtual void Write(string url, byte[] file)
    {
        try
        {
            FileUtils.Instance.WriteAllBytes(PathOf(url), file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Info($"A picture could not be kept: {e.Message}");
        }
    }

    public virtual void Delete(string url) => FileUtils.Instance.SafeDelete(PathOf(url));

    static string PathOf(string url) => FileUtils.GetSandBoxPathToFile("pictureCache_" + ImageLoader.MD5(url));
}
