using System.Text;

namespace Spindrift.Engine;

/// <summary>
/// A file that takes part in <see cref="Saving"/>. Its owner reads it once and marks it when it has changed; a pass then asks
/// for the content on the main thread, between frames, and writes it on a worker. A file that was never read is never written.
/// </summary>
public sealed class SaveFile
{
    readonly Saver _saver = Game.Current.Saver;
    volatile bool _isRead, _hasChanged;

    public SaveFile(string name, Func<string> makeText) : this(name, () => Encoding.UTF8.GetBytes(makeText())) { }

    /// <summary>Makes a file that replaces an earlier one of the same name. Its content is text in UTF-8.</summary>
    public SaveFile(string name, Func<byte[]> makeContent) : this(name, () => Ready(makeContent())) { }

    SaveFile(string name, Func<Func<byte[]>> take)
    {
        (Name, Take) = (Storage.Checked(name), take);
        _saver.Join(this);
    }

    /// <summary>
    /// Raised on the main thread after each attempt to save this file, with whether it succeeded.
    /// After a failure the file stays marked as changed and is tried again.
    /// </summary>
    public event Action<bool>? Written;

    public string Name { get; }

    /// <summary>What went wrong at the last reading, or null. It has been reported already.</summary>
    public SaveTrouble? Trouble { get; private set; }

    /// <summary>Called on the main thread to take the content. The function that it returns makes the bytes, on any thread.</summary>
    internal Func<Func<byte[]>> Take { get; }

    /// <summary>Whether it has to be written: it has changed, or was deleted from outside.</summary>
    internal bool IsDue => _isRead && (_hasChanged || _saver.Disk.HasLost(Name));

    /// <summary>A file whose data are quicker to copy than to write: the main thread makes the copy, a worker turns it into text.</summary>
    public static SaveFile OfCopies<T>(string name, Func<T> copy, Func<T, string> write) => new(name, () =>
    {
        var taken = copy();
        return () => Encoding.UTF8.GetBytes(write(taken));
    });

    /// <summary>
    /// Reads the stored text through the owner's check; null when nothing is stored. A text for which the check throws or returns null
    /// is kept aside, and the last good one is tried. So the check may run twice and must not change anything. Any thread may call it.
    /// </summary>
    public T? Read<T>(Func<string, T?> check) where T : class
    {
        (var value, Trouble) = _saver.Disk.Read(Name, check);
        _isRead = Trouble?.Kind != SaveTroubleKind.OutOfReach;
        if (Trouble != null) _saver.Report(Trouble);
        return value;
    }

    /// <summary>Marks the file to be written with the next save.</summary>
    public void MarkChanged() => _hasChanged = true;

    /// <summary>Marks the file as changed and saves at the end of the frame.</summary>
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
