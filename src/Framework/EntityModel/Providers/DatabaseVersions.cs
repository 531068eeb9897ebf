namespace Spindrift.Framework;

/// <summary>The versions of the data files that the game ships. A player's copy is replaced when its number rises.</summary>
public sealed class DatabaseVersions : SingletonDatasheet<DatabaseVersions>
{
    public int GemsVersion = 1, AdaptivityLvlsVersion = 1, OtherFilesVersion = 1;

    /// <summary>0 for a game that ships no offers.</summary>
    public int OffersVersion;
}
