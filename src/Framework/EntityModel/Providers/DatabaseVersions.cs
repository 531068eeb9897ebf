namespace Spindrift.Framework;

/// <summary>Versions of the data files shipped with the game. When a number increases, the player's copy is replaced.</summary>
public sealed class DatabaseVersions : SingletonDatasheet<DatabaseVersions>
{
    public int GemsVersion = 1, AdaptivityLvlsVersion = 1, OtherFilesVersion = 1;

    /// <summary>0 if the game has no offers.</summary>
    public int OffersVersion;
}
