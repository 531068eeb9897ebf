/*
 * Gives database tests a game on real SQLite files, with one temporary folder as the package and
 * another as the player's. Ship fills the package and Launch restarts the game on the same two
 * folders, so what a player has outlasts a launch as it does on a device. Requests with a callback
 * go through Answer, which lets the game finish its work before it looks at the result. Device
 * stands between the game and the library to count openings and refuse them on demand.
 */
using Spindrift.Desktop;
using Spindrift.Dormant;

namespace Spindrift.Tests;

/// <summary>A game with real files and the real library, and a package that a test can fill.</summary>
public abstract class DatabaseTest : IDisposable
{
    protected const string Name = "test.sqlite";

    readonly PlainMachine _package = new(), _player = new();

    protected DatabaseTest() => Launch();

    private protected TestGame Game { get; private set; } = null!;

    private protected WatchedDatabases Device { get; } = new();

    /// <summary>
    /// Looked up anew at each use, because Launch replaces the game and a database kept from before
    /// would belong to the old one.
    /// </summary>
    protected static ISqliteDatabase Db => SqliteDatabaseManager.Instance.GetDatabase(Name);

    /// <summary>
    /// The pattern ends in a wildcard, so files that SQLite puts beside a database, such as a
    /// journal, are listed too.
    /// </summary>
    protected string[] Files =>
        [.. Directory.GetFiles(_player.WritableFolder, "*.sqlite*").Select(static f => Path.GetFileName(f)).Order()];

    /// <summary>The rows as "1|gold", with blanks between them.</summary>
    protected static string Rows(string query) =>
        string.Join(' ', Db.ExecuteQuery(query).Rows.Select(static row => string.Join('|', row.Values)));

    protected string PathOf(string name) => Path.Combine(_player.WritableFolder, name);

    /// <summary>Ends the game that runs, and starts another.</summary>
    protected void Launch()
    {
        Game?.Dispose();
        Game = TestGame.Start(new Devices
        {
            Databases = Device, Storage = new FileStorage(_player.WritableFolder),
            Machine = new PlainMachine { PackagedFolder = _package.WritableFolder, WritableFolder = _player.WritableFolder },
        });
    }

    protected void Ship(string statements)
    {
        // Opens the file past Device, so shipping does not add to Opened. The connection is closed
        // on return, before the game copies the file.
        using var packaged = new DesktopDatabases().Open(Path.Combine(_package.WritableFolder, Name));
        packaged.Run(statements, []);
    }

    /// <summary>Exactly one must come.</summary>
    protected T Answer<T>(Action<Action<T>> request)
    {
        List<T> answers = [];
        request(answers.Add);
        Game.Finish();
        return Assert.Single(answers);
    }

    public void Dispose()
    {
        // The game goes first because it may still have files open in these folders, which are
        // removed after it even if its Dispose throws.
        using (_package)
        using (_player)
            Game.Dispose();
        GC.SuppressFinalize(this);
    }

    private protected sealed class WatchedDatabases : IDatabases
    {
        public int Opened;

        /// <summary>So many files cannot be opened, for that reason.</summary>
        public (int Times, DatabaseFault Fault) Refusals;

        public IDatabaseConnection Open(string path)
        {
            Opened++;
            // Times is lowered at every opening, also when nothing is refused, and so drops below
            // zero. Set Refusals as a whole to ask for new ones. Opened counts refused attempts as
            // well.
            return Refusals.Times-- > 0 ? throw new DatabaseException(Refusals.Fault, "refused") : new DesktopDatabases().Open(path);
        }
    }
}
