using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>A stand-in writes its file at once, as a server would, and never with the player's progress.</summary>
static class HouseBooks
{
    /// <summary>False when the disk refuses.</summary>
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
