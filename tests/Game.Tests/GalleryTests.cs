/*
 * Plays the gallery's scenes and gathers what the Proofreader finds wrong in them. Names lists the
 * scenes, Share deals them out by index to the four nested classes, and their theories all call
 * Read. Read loads one scene, goes through the languages and has Flaws look at it in each window
 * size. The sheet of pictures is read once and shared by all cases, so no test may change it.
 */
using Spindrift.App;
using Spindrift.Tools;

namespace Spindrift.Tests;

/// <summary>Every scene of the gallery in every language, in a tall and in a wide window.</summary>
public static class GalleryTests
{
    /// <summary>
    /// Must equal the number of nested classes. With 4, the scene at index 5 has remainder 1 and
    /// goes to Second; with 5, scenes with remainder 4 would be played by no class.
    /// </summary>
    const int Shares = 4;

    internal static readonly Sheet Sheet = ReadSheet();
    static readonly (int Width, int Height)[] s_windows = [(540, 960), (1920, 1080)];

    /// <summary>These show names that only developers read, or how a text is shortened and masked.</summary>
    internal static readonly string[] ShowsRawText = ["kit", "text", "masks", "sdk-start", "skip-buttons"];

    /// <summary>The cases of one class run one after another, so the gallery is shared out to several.</summary>
    public static TheoryData<string> Share(int which) => [.. Names().Where((_, i) => i % Shares == which)];

    internal static string[] Names()
    {
        using var game = TestGame.Start();
        // The app is created only for its effect, before the features are read; it is never begun.
        _ = new SpindriftApp();
        return [.. Features.All.SelectMany(static feature => feature.Gallery).Select(static scene => scene.Name)];
    }

    static void Read(string name)
    {
        var window = new QuietWindow();
        using var game = TestGame.Start(new Devices { Sheet = Sheet, Window = window });
        Playthrough.Connected(new SpindriftApp { Scene = name }).BeginAndLoad();
        Assert.Equal(name, game.Game.Scenes.Active);
        var flaws = new List<(string Flaw, SystemLanguage Language)>();
        foreach (var language in LanguageService.Supported)
        {
            // The scene is already loaded in the current language. For another one it is loaded
            // again after the change, so that its texts are built in that language.
            if (language != LanguageService.Current)
            {
                LanguageService.SetLanguage(language);
                game.Game.Scenes.Load(name);
            }
            // A flaw seen in several looks or sizes counts once per language. The report then has
            // one line per flaw, followed by its languages.
            flaws.AddRange(Flaws(game, window).Distinct().Select(flaw => (flaw, language)));
        }
        var lines = flaws.GroupBy(static f => f.Flaw, static f => f.Language).Select(static f => $"{f.Key}: {string.Join(", ", f)}");
        // Scenes in ShowsRawText are forgiven their flaws only; they must still load, play and
        // draw like the others.
        Assert.True(flaws.Count == 0 || ShowsRawText.Contains(name), string.Join('\n', lines));
    }

    static List<string> Flaws(TestGame game, QuietWindow window)
    {
        var (flaws, painter, mostDrawn) = (new List<string>(), new Painter(), 0);
        foreach (var size in s_windows)
        {
            (window.Width, window.Height) = size;
            var reader = new Proofreader();
            // Ten steps of 0.05 seconds per look show the scene after 0.5, 1, 1.5 and 2 seconds in
            // each size, so texts that appear late are read too.
            for (var look = 0; look < 4; look++)
            {
                game.Step(10, 0.05f);
                game.Finish();      // a popup may wait for its bundle
                flaws.AddRange(reader.Look());
                game.Game.View.Fill(painter);
                mostDrawn = Math.Max(mostDrawn, painter.Vertices.Length);
            }
        }
        // An empty scene would have no flaws and pass unnoticed, so at least one look must have
        // drawn something.
        Assert.NotEqual(0, mostDrawn);
        return flaws;
    }

    static Sheet ReadSheet()
    {
        var sheet = new Sheet();
        SheetFile.ReadTable(Path.Combine(AppContext.BaseDirectory, SheetFile.Name), sheet);
        return sheet;
    }

    public class First
    {
        [Theory]
        [MemberData(nameof(Share), 0, MemberType = typeof(GalleryTests))]
        public void A_scene_plays_without_a_fault_and_reads_well(string name) => Read(name);
    }

    public class Second
    {
        [Theory]
        [MemberData(nameof(Share), 1, MemberType = typeof(GalleryTests))]
        public void A_scene_plays_without_a_fault_and_reads_well(string name) => Read(name);
    }

    public class Third
    {
        [Theory]
        [MemberData(nameof(Share), 2, MemberType = typeof(GalleryTests))]
        public void A_scene_plays_without_a_fault_and_reads_well(string name) => Read(name);
    }

    public class Fourth
    {
        [Theory]
        [MemberData(nameof(Share), 3, MemberType = typeof(GalleryTests))]
        public void A_scene_plays_without_a_fault_and_reads_well(string name) => Read(name);
    }
}
