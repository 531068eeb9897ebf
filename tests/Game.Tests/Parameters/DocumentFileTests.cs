/*
 * Holds the JSON documents in the "server" folder beside the test binaries against the code that
 * reads them. The first test compares the settings list with the folder and follows each override
 * path to a value. The second drives one app through start, scenes, limits and platforms, while
 * Noting hands out collections that share one set of asked nodes. Whatever Noting wrote down and
 * nobody asked for by the end fails the test by its path.
 */
using Spindrift.App;

namespace Spindrift.Tests;

/// <summary>What content/parameters holds, as the build has joined it.</summary>
public sealed class DocumentFileTests
{
    [Fact]
    public void Every_document_is_listed_is_whole_and_overrides_only_what_it_has()
    {
        using var game = TestGame.Start();
        _ = new SpindriftApp();
        var listed = ServerJsonParametersSettingsCollection.Instance.settings;
        // Both sides are sorted because a folder listing has no promised order. A file on one side
        // only fails, and so does one listed twice.
        Assert.Equal(
            listed.Select(static file => file.filename).Append(Outside.StudioRemoteConfig.FileName)
                .Append(Lobby.UpdateChecker.ANDROID_VERSION_JSON_NAME).Order(),
            Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "server"), "*.json").Select(Path.GetFileName).Order());
        foreach (var file in listed)
        {
            var document = StrictJson.ReadObject(File.ReadAllText(FileUtils.GetBundlePathToFile(file.filename)));
            Assert.True(document != null, file.filename);
            var data = new GameParametersCollection(document);
            foreach (var group in data[file.overridesKey].GetKeys())
            {
                // A group key that is no whole number makes int.Parse throw, which fails the test
                // too.
                Assert.InRange(int.Parse(group), 1, CustomBuildSettings.Instance.maxFocusGroupId);
                // The path starts at the root of the document, one key per '#':
                // "cards#freeRefreshes" is data["cards"]["freeRefreshes"]. A missing step shows as
                // the shared empty collection, hence the comparison by reference.
                Assert.All(data[file.overridesKey][group].GetKeys(), path =>
                    Assert.NotSame(GameParametersCollection.empty, path.Split('#').Aggregate(data, static (part, key) => part[key])));
            }
        }
    }

    /// <summary>A reader that no start wakes is to be woken here, best by its scene of the gallery.</summary>
    [Fact]
    public void Every_key_is_asked_for_by_somebody()
    {
        using var studio = new TestStudio();
        using var game = studio.Start();
        var documents = new Noting();
        // Connected before Begin, so that documents created during the start pass through it.
        var app = new SpindriftApp().Connect<IGameParametersCollectionFactory>(documents);
        app.Begin();
        Uninvited.Welcome();
        studio.Until(game, () => app.Loading.IsFinished);
        game.Add(new SceneObject("Pool") { new ObjectPoolWrapper() });
        game.Add(new SceneObject("Feedback") { new Lobby.RatingFeedbackScenario() });
        Resolver.Need<LiveOps.BaseSkyRaceController>().RewardsController.Init();      // no race begins before its bundle is downloaded
        studio.Play(game, 2);
        foreach (var scene in (string[])["card-offer", "vip-ads", "ad-locations", "skip-offer", "duel-left", "battle-pass"])
        {
            game.Game.Scenes.Load(scene);
            studio.Play(game, 0.2f);
        }
        foreach (var place in Ads.AdLocations.All) Shop.VipRewardLimits.LimitOf(place);
        foreach (var platform in Enum.GetValues<RuntimePlatform>())
        {
            ((PlainMachine)game.Game.Devices.Machine).Platform = platform;
            _ = new Engagement.RateUsSettings(Engagement.RateUsSettings.Block);
        }
        Assert.Empty(documents.Unasked());
    }

    sealed class Noting : IGameParametersCollectionFactory
    {
        readonly HashSet<JSONNode> _asked = [];
        readonly List<(string Path, JSONNode Value)> _written = [];

        public GameParametersCollection Create(string type, JSONNode? json)
        {
            // Null JSON has nothing to walk. The overrides block is left out, so its keys need no
            // reader of their own.
            foreach (var (key, block) in json?.AsObject ?? [])
                if (key != "overrides") Walk($"{type}: {key}", block);
            return new GameParametersCollection(json) { Asked = _asked };
        }

        /// <summary>All items of a list count as one.</summary>
        public IEnumerable<string> Unasked() => _written.GroupBy(static entry => entry.Path, static entry => entry.Value)
            .Where(values => !values.Any(_asked.Contains)).Select(static values => values.Key);

        /// <summary>
        /// Writes down the node itself before its members and items. A block "a" holding
        /// {"b":[1,2]} in document t gives "t: a", "t: a#b" and twice "t: a#b[]".
        /// </summary>
        void Walk(string path, JSONNode node)
        {
            _written.Add((path, node));
            foreach (var (key, member) in node.AsObject ?? []) Walk($"{path}#{key}", member);
            foreach (var item in node.AsArray ?? []) Walk(path + "[]", item);
        }
    }
}
