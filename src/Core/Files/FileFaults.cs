using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Tells of documents that are missing or damaged, and that the game cannot mend: one line for each in a launch, on the log that
/// players see in every build mode. Any thread may tell.
/// </summary>
public static class FileFaults
{
    /// <summary>The end of what is told about a file that came with the game.</summary>
    public const string Advice = "Install the game again.";

    const string NotAll = "not all of the game is there";

    sealed class Told : HashSet<string>;

    /// <param name="file">Its name in the package.</param>
    /// <param name="loss">What comes of it, as the end of a sentence.</param>
    public static void TellInstalled(string file, string loss = NotAll)
    {
        if (!IsNew(file)) return;
        var fault = File.Exists(FileUtils.GetBundlePathToFile(file)) ? "damaged" : "missing";
        Log.Error($"{file} is {fault}, so {loss}. {Advice}");
    }

    public static bool IsTold(string file)
    {
        var told = Game.Shared<Told>();
        lock (told) return told.Contains(file);
    }

    /// <summary>For a document that was fetched, and whatever the server or the network has sent in its place.</summary>
    /// <inheritdoc cref="TellInstalled"/>
    public static void TellServers(string file, string loss)
    {
        if (IsNew("server/" + file)) Log.Error($"The server's {file} is damaged, so {loss}.");
    }

    static bool IsNew(string file)
    {
        var told = Game.Shared<Told>();
        lock (told) return told.Add(file);
    }
}
