/*
 * Starts the real application for the ad tests and plays three parts in it: a feature that
 * registers the scripted provider, the factory that alters the "ads" document, and an observer
 * that notes events. A test constructs it, calls Begun, and then works through the static helpers,
 * which resolve from the running application. Create merges the test's blocks whenever the
 * document is built, so Reload only has to swap them and load again. Dispose ends the game,
 * including one that was passed in.
 */
using Spindrift.AdOffers;
using Spindrift.Ads;
using Spindrift.App;

namespace Spindrift.Tests;

/// <summary>The whole application in an empty scene, with blocks of the "ads" document replaced. It notes the events.</summary>
sealed class AdsGame : Feature, IGameParametersCollectionFactory, IGameEventObserver, IDisposable
{
    public const string Scene = "Quiet", NextScene = "Quiet too", Break = "short_break", Place = AdPlacements.Revive;

    /// <summary>A newcomer gets interstitials, and the scripted provider serves.</summary>
    const string Open = """ "provider": "Scripted", "preload": {} """;

    readonly List<(string Name, GameEventsArgs Args)> _heard = [];
    /// <summary>
    /// Read by Create each time the document is built; Reload changes it first and loads
    /// afterwards.
    /// </summary>
    string _blocks;

    /// <param name="blocks">Members of an object; null: the document is lost.</param>
    /// <param name="hasOffers">With tickets and the lobby's offers; else every location has a plain ad.</param>
    public AdsGame(
        string? blocks = "", Devices? devices = null, Action<AdLocationProvider>? install = null, TestGame? game = null,
        bool hasOffers = false)
    {
        (_blocks, IsLost, Installing) = (blocks ?? "", blocks is null, install);
        Game = game ?? TestGame.Start(devices);
        // Without offers their feature is left out altogether, and this object joins behind the
        // remaining ones.
        var features = FeatureList.All().Where(feature => hasOffers || feature is not AdOffersFeature);
        App = new SpindriftApp([.. features, this]) { Scene = Scene }.Connect<IGameParametersCollectionFactory>(this);
    }

    public TestGame Game { get; }

    public SpindriftApp App { get; }

    public ScriptedProvider Provider { get; } = new();

    public static AdvertisementManager Manager => Resolver.Need<AdvertisementManager>();

    public static List<AdvertismentModel> History => AdAudience.Profile.AdvertisementModels;

    public static bool IsSilent => AudioManager.Instance!.SoundController.mute;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [(Scene, Empty), (NextScene, Empty)];

    bool IsLost { get; }

    Action<AdLocationProvider>? Installing { get; }

    public static IAd Ad(string location = Place) => Resolver.Need<IAdProvider>().GetAd(location);

    public static AdsAvailabilityValidator Validator(string location = Place) => Resolver.Need<AdLocationProvider>().ValidatorOf(location);

    /// <summary>Puts an ad into the history.</summary>
    public static AdvertismentModel Saw(string location, double secondsAgo = 0, bool inSession = true, bool isVisit = false)
    {
        // A record outside the session gets -1 in place of the current session's number.
        var record = AdAudience.NewRecord(location, inSession ? AdAudience.Session : -1);
        // Show and close fall on the same moment. A negative secondsAgo puts the record into the
        // future, which some tests use to imitate a clock that was set back.
        record.ShowTime = record.CloseTime = record.ShowTime.AddSeconds(-secondsAgo);
        record.type = location == Break ? AdsType.Interstitial : AdsType.Rewarded;
        (isVisit ? AdAudience.Profile.AdvertisementVisitModel : History).Add(record);
        return record;
    }

    /// <summary>
    /// Goes half a second further in the direction asked, so that a test lands past a limit and not
    /// on it: 86400 moves the clock by 86400.5 seconds, -60 by -60.5, and 0 leaves it alone.
    /// </summary>
    public static void Wind(double seconds) => DateTimeProvider.Now = DateTimeProvider.Now.AddSeconds(seconds + Math.Sign(seconds) * 0.5);

    public static void WinLevel() => ((SimpleLevelManager)AdAudience.Levels).GetLastAvailableLevel()!.TryToComplete(1, 1);

    public AdsGame Begun()
    {
        Assert.True(App.BeginAndLoad());
        Game.Play(0.1f);
        return this;
    }

    /// <summary>The document comes anew, with these blocks in place of the earlier ones.</summary>
    public void Reload(string blocks)
    {
        _blocks = blocks;
        AdAudience.Document.LoadFocusGroupData(AdAudience.Profile.FocusGroupId);
        // Finishes at least once before IsLoaded is asked, then repeats until the new document is
        // there.
        do Game.Finish();
        while (!AdAudience.Document.IsLoaded);
        Game.Step(2);
    }

    /// <summary>Runs it, and plays until every ending has had its time.</summary>
    public T? Await<T>(CoroutineTask<T> task, float seconds = 3)
    {
        // The task must end within the given seconds of play, or the assertion fails; a slow
        // ending needs a larger value.
        CoroutineRunner.ImmortalInstance!.Run(task);
        Game.Play(seconds);
        Assert.True(task.isFinished);
        return task.Result;
    }

    public AdsResult Watch(string location = Place, bool addVisitModel = true)
    {
        Ad(location).GetReady();
        return Await(Ad(location).Watch(addVisitModel, null))!.result;
    }

    /// <summary>The events whose names begin so, with the values of some arguments.</summary>
    public List<string> Heard(string start, params string[] keys) =>
    [
        .. from told in _heard
           where told.Name.StartsWith(start, StringComparison.Ordinal)
           select string.Join(' ', keys.Select(told.Args.GetArg).OfType<object>().Prepend(told.Name)),
    ];

    public override void Init()
    {
        Manager.AddProvider("Scripted", Provider);
        Resolver.Need<IGameEventObserverble>().Subscribe(this);
    }

    public override void Install() => Installing?.Invoke(Resolver.Need<AdLocationProvider>());

    public void Dispose() => Game.Dispose();

    void IGameEventObserver.OnNext(string eventId, GameEventsArgs gameEventArgs) => _heard.Add((eventId, new(gameEventArgs)));

    /// <summary>
    /// Other parameter types, and a missing document, pass through unchanged. For ads the blocks
    /// are written over the document's members, Open first and the test's own second, so
    /// "provider": "Nobody" beats "Scripted". A block replaces the whole member of that name;
    /// nothing inside it is merged.
    /// </summary>
    GameParametersCollection IGameParametersCollectionFactory.Create(string type, JSONNode? json)
    {
        if (type != ServerParameterTypes.Ads || json is null) return new(json);
        if (IsLost) return new(null);
        foreach (var blocks in new[] { Open, _blocks })
        {
            // The blocks are bare members, so braces are put around them here; an empty string
            // becomes an empty object.
            foreach (var (key, block) in (JSONClass)StrictJson.ReadObject($"{{{blocks}}}")!) json[key] = block;
        }
        return new(json);
    }

    static SceneObject Empty() => GalleryStage.Opening(new SceneObject("Nothing"), static () => { });
}
