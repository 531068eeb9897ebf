/*
 * Frees the unnumbered log name for a new file by moving each existing log up one number, up to
 * maxCount.
 */
namespace Spindrift.Dormant;

/// <summary>Renames the network log files, increasing their numbers by one. The oldest is deleted.</summary>
public sealed class NetworLogCleaner : Component
{
    public const int maxCount = 10;

    public void CreateOrRenameLogsFile()
    {
        var files = FileUtils.Instance;
        files.SafeDelete(Numbered(maxCount));
        // Counts down from 9 to 0 so that each target name has just been vacated; counting up
        // would run into files not yet moved.
        for (var i = maxCount - 1; i >= 0; i--)
        {
            try
            {
                if (files.FileExists(Numbered(i))) files.MoveFile(Numbered(i), Numbered(i + 1));
            }
            catch (IOException e)
            {
                // A failed move is only logged, and the remaining files are still tried.
                Log.Info(e.Message);
            }
        }
    }

    /// <summary>
    /// Puts the number before the extension: "net.log" with 3 gives "net3.log", and with 0 stays
    /// "net.log".
    /// </summary>
    static string Numbered(int number)
    {
        var path = NetworkRequest.logFileName;
        return number == 0 ? path : $"{Path.ChangeExtension(path, null)}{number}{Path.GetExtension(path)}";
    }
}
