/*
 * Load puts each request in a queue, and only the one at its head is worked on. Begin hands Read
 * to a worker, which chooses between the copy and the package and applies the group's overrides.
 * The callback then either finishes at once or first has the packaged file copied to the device.
 * Finish takes the request off the queue, starts the next one and answers, so one loader's reads
 * and copies do not overlap.
 */
namespace Spindrift.Framework;

/// <summary>
/// Reads a document as it is for a focus group: from the device's copy while that is current and whole, else from the package,
/// whose file then replaces the copy.
/// </summary>
public sealed class GameParametersLoader(string fileName, string overridesKey, int bundleFileVersion, bool forceVersionFromBundle)
{
    readonly PackagedFile _file = new(fileName, bundleFileVersion);
    readonly Queue<(Action<JSONNode?> OnLoaded, string Group)> _loads = [];

    /// <summary>Answers in a later frame, with null when there is no document. Loads take their turns.</summary>
    public void Load(Action<JSONNode?> onLoaded, string focusGroupId)
    {
        DebugConsole.Log($"GameParametersLoader::Load fileName = {fileName} focusGroupId = {focusGroupId}");
        _loads.Enqueue((onLoaded, focusGroupId));
        // A request stays in the queue until Finish removes it, so a count of 1 means that nothing
        // else is in progress. At 2 or more, Finish starts it in its turn.
        if (_loads.Count == 1) Begin();
    }

    static string? TextOf(string path) => FileUtils.Instance.SafeReadAllText(path);

    static JSONClass? Parse(string name, string? text)
    {
        if (text is null) return null;
        var document = StrictJson.ReadObject(text);
        if (document is null) DebugConsole.Log(text == "" ? $"Loaded {name} is empty" : $"Loaded {name} is damaged", LogLevel.Error);
        return document;
    }

    static JSONClass? Missing(string name)
    {
        DebugConsole.Log($"Failed to read from {name}", LogLevel.Error);
        return null;
    }

    void Begin()
    {
        var (group, isCurrent) = (_loads.Peek().Group, _file.IsCurrent);
        Game.Current.MainThread.Work(() => Read(group, isCurrent), read =>
        {
            if (!read.IsToBeCopied)
            {
                Finish(read.Document);
                return;
            }
            // Read may ask for a copy although the version is current, when the device's text is
            // damaged or differs from the package.
            _file.MarkOutdated();
            _file.Update(fault =>
            {
                // A failed copy is only logged: the document was already read from the package, so
                // the load still succeeds.
                if (fault != null) DebugConsole.Log($"Failed to copy {fileName} to sandbox", LogLevel.Error);
                Finish(read.Document);
            });
        });
    }

    /// <summary>On a worker.</summary>
    (JSONClass? Document, bool IsToBeCopied) Read(string group, bool isCurrent)
    {
        var (copy, prefersCopy) = (TextOf(_file.Path), isCurrent && !forceVersionFromBundle);
        if (prefersCopy && Parse(fileName, copy) is { } kept) return (ForGroup(kept, group), false);
        var packaged = TextOf(_file.PackagedPath);
        // With a current version and equal texts, as when the package is forced, nothing needs
        // copying. A damaged copy differs from the package and is replaced.
        if (Parse(fileName, packaged) is { } shipped) return (ForGroup(shipped, group), !isCurrent || packaged != copy);
        // Here the package is unusable. A preferred copy has already failed above, so only one
        // that was passed over is tried, and it is not marked for replacement.
        if (!prefersCopy && Parse(fileName, copy) is { } left)
        {
            FileFaults.TellInstalled(fileName, "an older copy takes its place");
            return (ForGroup(left, group), false);
        }
        FileFaults.TellInstalled(fileName);
        return (Missing(fileName), false);
    }

    JSONClass ForGroup(JSONClass document, string group)
    {
        var entry = FocusGroupOverrides.Of(document, overridesKey, group);
        if (FocusGroupOverrides.FileOf(entry) is { } name)
            entry = Parse(name, TextOf(FileUtils.GetSandBoxPathToFile(FocusGroupOverrides.CopyOf(name))))
                ?? Parse(name, TextOf(FileUtils.GetBundlePathToFile(name))) ?? Missing(name);
        try
        {
            // This changes the document in place. If a path fails, the overrides before it stay
            // applied, and the document is still returned.
            if (entry is JSONClass overrides) FocusGroupOverrides.Apply(document, overrides);
        }
        catch (FormatException e)
        {
            DebugConsole.Log("GameParametersLoader. Can't load, parse or apply overrided game parameters "
                + $"for FG {group} from file {fileName}. {e.Message}");
        }
        return document;
    }

    void Finish(JSONClass? document)
    {
        var (onLoaded, group) = _loads.Dequeue();
        DebugConsole.Log($"GameParametersLoader::Loaded fileName = {fileName} focusGroupId = {group}");
        // The next read starts before the answer is given, because the receiver may call Load
        // itself. With the order reversed, that call would begin its own read and this line would
        // begin it a second time.
        if (_loads.Count > 0) Begin();
        onLoaded(document);
    }
}
