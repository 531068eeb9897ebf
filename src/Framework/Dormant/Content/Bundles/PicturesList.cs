/*
 * Finds a picture's link by scanning the list for an exact name; the first match wins, and a miss
 * logs a note and returns null.
 */
namespace Spindrift.Dormant;

/// <summary>Links to pictures by short name.</summary>
public sealed class PicturesList : LoadableDatasheet<PicturesList>
{
    public List<PathAndBundleNamePair> picturesList = [];

    public PathAndBundleNamePair? GetPictureInfo(string name)
    {
        var found = picturesList.Find(picture => picture.shortName == name);
        if (found is null) Log.Info("This picture does not exist");
        return found;
    }
}
