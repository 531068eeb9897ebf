namespace Spindrift.Lobby;

/// <summary>Prepares mails to the studio with the player's files attached, as drafts in the player's mail program.</summary>
public static class EMailHelper
{
    public const string DraftName = "mail.eml";

    const string ProductName = "Spindrift", DefaultFolder = "filesToSend";

    static readonly string[] s_attached = ["ud.json", CrashReporter.lastReportFileName, "userprofile.json"];

    static string Home => PersistentDataPathProvider.persistentDataPath;

    /// <summary>Opens a draft with the player's files attached. Errors are logged.</summary>
    /// <param name="attachmentFolder">
    /// The folder for the attachments and the draft. It is emptied first. When empty, the default folder is used.
    /// </param>
    /// <param name="moreFiles">Names of further files of the game to attach.</param>
    public static void SendEMail(string mailTo, string subject, string body, string attachmentFolder, params string[] moreFiles)
    {
        var folder = attachmentFolder == "" ? Path.Combine(Home, DefaultFolder) : attachmentFolder;
        var files = FileUtils.Instance;
        try
        {
            OwnName(folder);
            var draft = new MailDraft(mailTo, $"{ProductName} - ({DeviceIDHelper.Get()}) {subject}", body);
            CopyFiles(folder);
            foreach (var name in moreFiles) files.SafeCopy(Home, folder, name);
            foreach (var file in files.GetFiles(folder, ["*"])) draft.Attach(Path.GetFileName(file), files.ReadAllBytes(file));
            var path = Path.Combine(folder, DraftName);
            files.WriteAllText(path, draft.ToString());
            Game.Current.Devices.Machine.OpenDraft(path);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    /// <summary>Empties a folder inside the game's own, and copies the save, the last crash report and the logs into it.</summary>
    public static void CopyFiles(string path)
    {
        try
        {
            var (storage, files, folder) = (Game.Current.Devices.Storage, FileUtils.Instance, OwnName(path) + "/");
            foreach (var name in storage.Names().Where(name => name.StartsWith(folder, StringComparison.Ordinal)).ToList())
                storage.Delete(name);
            Saving.Now();
            foreach (var name in s_attached) files.SafeCopy(Home, path, name);
            foreach (var (index, log) in files.GetFiles(Home, ["log*.txt"]).Order(StringComparer.Ordinal).Index())
                if (storage.ReadBytes(Path.GetFileName(log)) is { } text) storage.Write($"{folder}log{(index > 0 ? index : "")}.txt", text);
        }
        catch (Exception e)
        {
            Log.Error($"CopyFiles error: {e}");
        }
    }

    static string OwnName(string folder) => PathTools.NameInside(Home, folder)?.TrimEnd('/') is { Length: > 0 } name
        ? name
        : throw new ArgumentException($"{folder} does not lie below the game's own folder", nameof(folder));
}
