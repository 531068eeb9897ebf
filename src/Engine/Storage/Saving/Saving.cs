namespace Spindrift.Engine;

/// <summary>
/// Saves all changed files together. A pass takes every <see cref="SaveFile"/> that has changed,
/// and they are written together or not at all: what changed within one frame, such as price and
/// goods, stays together. The game saves by itself when it is paused and when it ends.
/// </summary>
public static class Saving
{
    /// <summary>Real seconds after which a failed pass is tried again.</summary>
    public const float RetrySeconds = 5;

    /// <summary>
    /// Raised at the end of a frame for problems that the player should know of, once each.
    /// Problems from before there was a listener are kept for the first one.
    /// </summary>
    public static event Action<SaveTrouble> Trouble
    {
        add => Saver.Trouble += value;
        remove => Saver.Trouble -= value;
    }

    /// <summary>Whether a pass is waiting or running. A failed one that waits for its next try does not count.</summary>
    public static bool IsBusy => Saver.IsBusy;

    /// <summary>Whether saving is suspended. Setting it waits for the running pass. What changes meanwhile is saved afterwards.</summary>
    public static bool IsStopped
    {
        get => Saver.IsStopped;
        set => Saver.IsStopped = value;
    }

    static Saver Saver => Game.Current.Saver;

    /// <summary>
    /// Saves at the end of this frame, once however often it is called. The frame does not wait for the disk. Any thread may call it.
    /// </summary>
    public static void Soon() => Saver.Ask();

    /// <summary>
    /// Saves inside this call, for when no frame may follow. Returns false when it failed or saving
    /// is stopped. Called in the middle of a purchase it would save half of it.
    /// </summary>
    public static bool Now() => Saver.SaveNow();

    /// <summary>
    /// Deletes a saved file and its last good copy. Its content must also be dropped from memory, or it will be saved again.
    /// </summary>
    public static void Erase(string name) => Saver.Disk.Erase(name);

    /// <summary>Reports damaged data that the caller has kept aside: one line in the log, one message to the player.</summary>
    public static void Report(SaveTrouble trouble) => Saver.Report(trouble);
}
