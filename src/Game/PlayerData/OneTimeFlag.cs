namespace Spindrift.PlayerData;

/// <summary>Something that a player gets once. It is stored before it shows, so nothing that goes wrong brings it back.</summary>
public readonly record struct OneTimeFlag(string Key)
{
    public bool IsSet => Resolver.Need<IPrefs>().GetInt(Key, 0) != 0;

    /// <summary>True the first time.</summary>
    public bool TrySet()
    {
        if (IsSet) return false;
        Resolver.Need<IPrefs>().SetInt(Key, 1);
        Saving.Soon();
        return true;
    }
}
