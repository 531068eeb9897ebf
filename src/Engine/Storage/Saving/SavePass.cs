namespace Spindrift.Engine;

/// <summary>The contents of some files as they were at one moment.</summary>
sealed class SavePass
{
    /// <summary>Takes the contents. If one owner fails, none is written, because the others may hold half of a change.</summary>
    internal SavePass(List<SaveFile> files)
    {
        Files = files;
        try
        {
            foreach (var file in files)
            {
                file.MarkTaken();
                Contents.Add((file.Name, file.Take()));
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
            Fault = e;
        }
    }

    internal List<SaveFile> Files { get; }

    internal List<(string Name, Func<byte[]> Make)> Contents { get; } = [];

    internal Exception? Fault { get; set; }
}
