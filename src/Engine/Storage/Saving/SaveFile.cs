using System.Text;

namespace Spindrift.Engine;

/// <summary>
/// A file that takes part in <see cref="Saving"/>. Its owner reads it once and says when it has changed; a pass asks for the content
/// on the main thread, between frames, and writes it on a worker. A file that was not read is never written.
/// </summary>
public sealed class SaveFile
{
    readonly Saver _saver = Game.Current.Saver;
    volatile bool _isRead, _hasChanged;

    public SaveFile(string name, Func<string> makeText) : this(name, () => Encoding.UTF8.GetBytes(makeText())) { }

    /// <summary>Takes the place of an earlier one of that name. The content is a text in UTF-8.</summary>
    public SaveFile(string name, Func<byte[]> makeContent) : this(name, () => Ready(makeContent())) { }

    SaveFile(string name, Func<Func<byte[]>> take)
    {
        (Name, Take) = (Storage.Checked(name), take);
        _saver.Join(this);
    }

    /// <summary>
    /// Whether the content that was last asked for is stored: once for each, on the main thread, before the next is asked for.
    /// After a failure the file counts as changed, and the pass is tried again by itself.
    /// </summary>
    public event Action<bool>? Written;

    public string Name { get; }

    /// <summary>What was wrong at the last reading, if anything. It has been reported.</summary>
    public SaveTrouble? Trouble { get; private set; }

    /// <summary>Called on the main thread; what it returns, by whoever writes the pass.</summary>
    internal Func<Func<byte[]>> Take { get; }

    /// <summary>It has changed, or somebody has deleted what was stored.</summary>
    internal bool IsDue => _isRead && (_hasChanged || _saver.Disk.HasLost(Name));

    /// <summary>For what is quicker copied than written: the main thread takes the copy, and the worker makes the text of it.</summary>
    public static SaveFile OfCopies<T>(string name, Func<T> copy, Func<T, string> write) => new(name, () =>
    {
        var taken = copy();
        return () => Encoding.UTF8.GetBytes(write(taken));
    });

    /// <summary>
    /// What the owner's strict check makes of the stored text; null when nothing is stored. A text for which the check throws or
    /// gives null is kept aside, and the last good one is tried: so the check may run twice, and changes nothing. Any thread.
    /// </summary>
    public T? Read<T>(Func<string, T?> check) where T : class
    {
        (var value, Trouble) = _saver.Disk.Read(Name, check);
        _isRead = Trouble?.Kind != SaveTroubleKind.OutOfReach;
        if (Trouble != null) _saver.Report(Trouble);
        return value;
    }

    /// <summary>The next pass takes it along, whoever asks for that.</summary>
    public void MarkChanged() => _hasChanged = true;

    /// <summary>Marks it as changed and asks for a pass at the end of the frame.</summary>
    public void SaveSoon()
    {
        MarkChanged();
        _saver.Ask();
    }

    static Func<byte[]> Ready(byte[] content) => () => content;

    internal void MarkTaken() => _hasChanged = false;

    internal void Hear(bool isWritten)
    {
        if (!isWritten) MarkChanged();
        Events.Tell(Written, isWritten);
    }
}
