/*
 * Starts a whole game around the entity model for one test and stands in for the server itself.
 * The constructor writes the economy to a package folder, starts the game on it, registers
 * versions and services, and then runs the loader's init and load, in that order. Pass drives each
 * of these coroutines to its end. As the registered sync controller, the object receives the
 * player's modifications and keeps them as text in Logged. Storage passed in by a test outlives
 * the object, so a second one can play the next launch.
 */
namespace Spindrift.Tests;

/// <summary>A game with nothing but the entity model: a small economy, a clock that the test sets, and a pretended server.</summary>
sealed class Household : FakeModificationsSyncController, IDisposable
{
    public const int Morning = 1_800_000_000;

    /// <summary>
    /// Resources are numbered by their place, so model_id 4 means "life", and a resource inserted
    /// before it would change what the pouch grants. The text 1000 occurs once, and tests replace
    /// it to make an economy with another maximum for gold.
    /// </summary>
    public const string Economy = """
        { "resources": {
            "gold": { "max": 1000 }, "gems": { "max": 9223372036854775807 }, "tokens": { "max": 100, "incremental_max": 50 },
            "life": { "max": 5, "increment": 1, "increment_seconds": 600, "incremental_max": 5 } },
          "products": {
            "pouch": { "title": "t", "price": { "currency": "USD", "price": "0.99" }, "modifications": {
              "a": { "model_name": "resource", "model_id": "gold", "field_name": "count", "field_delta": 500 },
              "b": { "model_name": "resource", "model_id": 4, "field_name": "infinite_until", "field_delta": 3600 } } },
            "boat": { "inGameCurrencyModifications": {
              "c": { "model_name": "resource", "model_id": "gold", "field_name": "count", "field_delta": -40 } } } } }
        """;

    /// <summary>
    /// Only its writable folder is used, which the game is then given as its package folder.
    /// </summary>
    readonly PlainMachine _package = new();
    readonly Clock _clock = new();
    readonly Loader _loader;

    /// <param name="before">Called in the game, before anything is read. With it the test loads by itself.</param>
    public Household(
        IStorage? files = null, string? economy = Economy, int version = 1, int now = Morning, Action<Household>? before = null)
    {
        Now = now;
        Directory.CreateDirectory(_package.WritableFolder);
        if (economy != null) Ship(economy);
        Game = TestGame.Start(new Devices
        {
            Storage = files ?? new MemoryStorage(), WallClock = _clock,
            Machine = new PlainMachine { PackagedFolder = _package.WritableFolder },
        });
        // Each household gets a container of its own, so that nothing registered for an earlier
        // one is found here.
        Resolver.D = new DIResolver();
        Resources.Register(DatabaseVersions.ResourcePath, new DatabaseVersions { GemsVersion = version });
        Resources.Register(LevelModelsCollection.ResourcePath, new LevelModelsCollection { totalLevels = 30 });
        Services.Add(new AppStateListener());
        Services.Add(new GameEventManager());
        Services.Add<IModificationsSyncController>(this).IsReadyToSink = false;
        Features.Declare([new EntityModelFeature()]);
        _loader = Services.Add(new Loader());
        Pass(_loader.init());
        // Without before, a failed load fails the test at once. With it, the test may prepare
        // expectations and call Load when it likes.
        if (before is null) Assert.True(Load());
        else before(this);
    }

    public TestGame Game { get; }

    /// <summary>Unix seconds.</summary>
    public int Now { get => (int)_clock.Now.ToUnixTimeSeconds(); set => _clock.Now = DateTimeOffset.FromUnixTimeSeconds(value); }

    /// <summary>What would go to the server, as "gold count +5" or "gold max =5".</summary>
    public List<string> Logged { get; } = [];

    /// <summary>What the server answers a fetch with.</summary>
    public List<UDModification> News { get; } = [];

    public CommonGEManager Entities => Resolver.Need<CommonGEManager>();

    public BaseGEModelManager Models => (BaseGEModelManager)Entities.getModelManager();

    public AbstractGEUserDataManager Player => Entities.getUserDataManager();

    public BaseResourcesController Purse => Resolver.Need<BaseResourcesController>();

    public PersistentPrefsManager Prefs => PersistentPrefsManager.Instance!;

    public SimpleLevelManager Levels => Resolver.Need<SimpleLevelManager>();

    public ResourceUserData this[string resource] => Models.Named<ResourceModel>(resource)!.ResourceUserData!;

    /// <summary>
    /// Makes the modification but does not apply it. The caller passes it to the player's data or
    /// to a product.
    /// </summary>
    public static UDModification Add(string resource, long delta, string field = "count") =>
        UDModification.createUDModification(typeof(ResourceModel), resource, field, null, delta);

    /// <summary>
    /// Can be called again while the game runs. The next Load then finds the new text.
    /// </summary>
    public void Ship(string economy) => File.WriteAllText(Path.Combine(_package.WritableFolder, "gems.json"), economy);

    /// <summary>Goes on with the start. False when it has failed.</summary>
    public bool Load()
    {
        Pass(_loader.load());
        // Forgets what the loading itself has logged, so that a test sees just the changes that
        // follow.
        Logged.Clear();
        return _loader.IsLoaded;
    }

    /// <summary>Moves the clock, and lets the game notice.</summary>
    public void Wait(int seconds)
    {
        // The clock moves first, so the frames played next already see the new time.
        Now += seconds;
        Game.Play(1.1f);
    }

    /// <summary>Plays until all that was asked for is stored.</summary>
    public void Settle()
    {
        // Finishing the game may leave or start another save, so this repeats until none is going
        // on.
        do Game.Finish();
        while (Saving.IsBusy);
    }

    /// <summary>
    /// A text wins over a set value, and a set value over a delta. A delta carries its sign, as in
    /// "gold count +500" or "gold count -40", and zero shows as +0.
    /// </summary>
    public override void StoreModification(UDModification modification, bool sync) => Logged.Add(
        $"{modification.model_name_id} {modification.field_name} "
        + (modification.string_value ?? (modification.field_value is { } value ? $"={value}" : $"{modification.field_delta:+0;-0}")));

    /// <summary>
    /// Answers at once, inside the call, and never with failure. The highest id is simply the
    /// number of modifications in News, filed under "other".
    /// </summary>
    public override void GetFromServer(Action<List<UDModification>?, Dictionary<string, int>?> success, Action failure, bool fullReload) =>
        success(News, new() { ["other"] = News.Count });

    /// <summary>
    /// Expects the key "other" that GetFromServer hands out, and keeps the number in the
    /// preferences, where it can be read back.
    /// </summary>
    public override void UpdateMaxAppliedIDs(Dictionary<string, int> maxIDs) => Preferences.Set("fetched", maxIDs["other"]);

    public override void DeleteStoredModifications() => Logged.Clear();

    public void Dispose()
    {
        _package.Dispose();
        Game.Dispose();
    }

    void Pass(IEnumerator moments)
    {
        // The coroutine runs on the loader, and the game is played at least once and then until it
        // is done. A coroutine that never ends would hang the test here.
        var passing = new CoroutineWithData(_loader, moments);
        do Game.Finish();
        while (!passing.coroutine.IsDone);
    }

    /// <summary>
    /// Time stands still until a test sets it, which makes expiry times exact.
    /// </summary>
    sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now;

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
