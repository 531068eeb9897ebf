using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>Saves the files of the stand-ins. They are written at once, as a server would, and kept apart from the player's save.</summary>
static class HouseBooks
{
    /// <summary>Writes the file. Returns false if the disk refuses.</summary>
    internal static bool TryWriteBook<T>(this IStorage storage, string fileName, T book) where T : class
    {
        try
        {
            storage.Write(fileName, RecordJson.Write(book, indented: true));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{fileName} cannot be written: {e.Message}");
            return false;
        }
    }
}
