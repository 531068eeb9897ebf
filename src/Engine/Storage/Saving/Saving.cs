namespace Spindrift.Engine;

/// <summary>
/// The one owner of saving. A pass takes every <see cref="SaveFile"/> that has changed, and they land together or not at all: what
/// changed within one frame, such as price and goods, is never parted. The game saves by itself when it is paused and when it ends.
/// </summary>
public static class Saving
{
    /// <summary>After so many real seconds a refused pass is tried again.</summary>
    public const float RetrySeconds = 5;

    /// <summary>
    /// What the player should hear of, once each, at the end of a frame. What happens before anybody listens waits for the first who does.
    /// </summary>
    public static event Action<SaveTrouble> Trouble
    {
        add => Saver.Trouble += value;
        remove => Saver.Trouble -= value;
    }

    /// <summary>A pass is asked for or under way. One that was refused and waits for its next try does not count.</summary>
    public static bool IsBusy => Saver.IsBusy;

    /// <summary>
    /// While this is set no pass runs; setting it waits for the one under way. What changes meanwhile is saved afterwards.
    /// </summary>
    public static bool IsStopped
    {
        get => Saver.IsStopped;
        set => Saver.IsStopped = value;
    }

    static Saver Saver => Game.Current.Saver;

    /// <summary>
    /// One pass at the end of this frame, however many ask; it follows the one under way. The frame does not wait for the disk. Any thread.
    /// </summary>
    public static void Soon() => Saver.Ask();

    /// <summary>
    /// A pass inside this call, for when no frame may follow; false when it was refused or saving is stopped. In the middle of a
    /// purchase it would save half of it.
    /// </summary>
    public static bool Now() => Saver.SaveNow();

    /// <summary>Deletes a saved file with its last good copy. Whoever still holds its content must forget that too.</summary>
    public static void Erase(string name) => Saver.Disk.Erase(name);

    /// <summary>For whoever finds something stored damaged and has kept it aside: one line in the log, one word to the player.</summary>
    public static void Report(SaveTrouble trouble) => Saver.Report(trouble);
}
