namespace Spindrift.PlayerData;

/// <summary>
/// Marks something that a player gets only once. It is stored before the thing is shown, so that no failure makes it appear again.
/// </summary>
public readonly record struct OneTimeFlag(string Key)
{
    public bool IsSet => Resolver.Need<IPrefs>().GetInt(Key, 0) != 0;

    /// <summary>Sets the flag. Returns true only the first time.</summary>
    public bool TrySet()
    {
        if (IsSet) return false;
        Resolver.Need<IPrefs>().SetInt(Key, 1);
        Saving.Soon();
        return true;
    }
}
