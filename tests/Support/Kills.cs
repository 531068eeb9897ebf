using System.Security.Cryptography;

namespace Spindrift.Tests;

/// <summary>
/// Kills a game at every moment. Start it on <see cref="Storage"/> and play it through <see cref="Step"/>: each distinct state of the
/// stored files is copied. <see cref="LookAtEach"/> then hands out the copies, to start a new game from each and look.
/// </summary>
sealed class Kills
{
    readonly List<(MemoryStorage Files, int Frame)> _copies = [];
    readonly HashSet<string> _seen = [];

    /// <summary>
    /// Can copy the files after every single file operation instead of every frame. That finds more, and needs more starts.
    /// </summary>
    public Kills(MemoryStorage? files = null, bool afterEveryOperation = false)
    {
        Storage = new WatchedStorage(files) { After = afterEveryOperation ? Copy : null };
        Copy();
    }

    public WatchedStorage Storage { get; }

    /// <summary>The number of frames played through <see cref="Step"/>.</summary>
    public int Frame { get; private set; }

    /// <summary>Plays frames. Each waits for the save that it began, so that the copies are the same on every machine.</summary>
    public void Step(TestGame game, int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            Frame++;
            game.Step();
            if (Saving.IsBusy) Saving.Now();
            Copy();
        }
    }

    public void Play(TestGame game, float seconds) => Step(game, (int)MathF.Ceiling(seconds / TestGame.Frame));

    /// <summary>
    /// Hands out the copies in the order of time, each with the frame in which it was made. Ending the played game first adds its last
    /// save.
    /// </summary>
    public void LookAtEach(Action<MemoryStorage, int> look)
    {
        Copy();
        Assert.True(_copies.Count > 1, "Nothing was stored, so there is nothing to look at");
        foreach (var (files, frame) in _copies.ToArray())
        {
            try
            {
                look(files.Copy(), frame);
            }
            catch (Exception e)
            {
                throw new InvalidOperationException($"Killed in frame {frame}, leaving {string.Join(", ", files.Names().Order())}", e);
            }
        }
    }

    void Copy()
    {
        lock (_copies)
        {
            var files = Storage.Files.Copy();
            var prints = files.Names().Order().Select(name => $"{name} {Convert.ToHexString(SHA256.HashData(files.ReadBytes(name)!))}");
            if (_seen.Add(string.Join('\n', prints))) _copies.Add((files, Frame));
        }
    }
}
