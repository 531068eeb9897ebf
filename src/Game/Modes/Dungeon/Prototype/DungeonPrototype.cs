using Spindrift.Level;
using static Spindrift.Modes.DungeonButtonView;

namespace Spindrift.Modes;

/// <summary>
/// A playable prototype of the dungeon map, for trying out screens and numbers without the rest of the game: rings fall by a timer, ads are
/// a second's wait, and the wallet is its own. It is in Russian only and stores nothing. Its object is the reference canvas.
/// </summary>
public sealed partial class DungeonPrototype : Component
{
    const float AdSeconds = 1;

    SceneObject? _screen, _overlay;
    Action? _exitToGame, _adDone;
    float _adLoading;
    bool _adTicketUsed, _tutorialSeen;

    /// <summary>Only used for its way across the map; it never enters a level.</summary>
    DungeonMapRun _walk = null!;

    public int Tickets { get; private set; }

    public int Gems { get; private set; }

    public int Coins { get; private set; }

    public int Mana { get; private set; }

    /// <summary>The name of the visible screen.</summary>
    public string Shown => _screen?.Name ?? "";

    int HardCopies => Math.Min(_walk.State.redCleared, config.maxHardCopies);

    bool IsAdLoading => _adDone != null;

    /// <summary>Chooses the Russian plural form for a number.</summary>
    public static string Plural(int n, string one, string few, string many) =>
        PluralForms.IndexOf(Math.Abs((long)n), SystemLanguage.Russian) switch { 0 => one, 1 => few, _ => many };

    /// <param name="exit">Called in place of opening the prototype's own list of modes.</param>
    public void OpenFromGame(Action exit)
    {
        _exitToGame = exit;
        ResetWallet();
        ShowMain();
    }

    public void ResetWallet() => (Tickets, Gems, Coins, _adTicketUsed) = (config.tickets, config.gems, config.coins, false);

    /// <param name="id">The id as shown on the map, such as "1Б".</param>
    public void SelectStage(string id)
    {
        if (_walk.Available.Find(node => IdOf(node) == id) is { } node && _walk.Select(node.Id)) ShowMap();
    }

    protected override void Start()
    {
        if (_exitToGame != null) return;
        ResetWallet();
        ShowGameModes();
    }

    protected override void Update()
    {
        TickBattle(Time.UnscaledDelta);
        if (_adDone is not { } done || (_adLoading -= Time.UnscaledDelta) >= 0) return;
        _adDone = null;
        done();
    }

    static string IdOf(DungeonMapNode node) => node.IsBoss ? "Босс" : node.IsStart ? "Старт" : DungeonMapGraph.DisplayId(node.Id);

    static string NameOf(DungeonMapNode node) => node.IsBoss || node.IsStart ? IdOf(node) : "Этап " + IdOf(node);

    static string Copies(int count) => $"+{count} {Plural(count, "копия", "копии", "копий")}";

    static SceneObject Text(string name, string text, float y, float size = 44, Color? color = null, float height = 70)
    {
        var label = Fonts.Body(size, color ?? Palette.Lamp).Tells(text, TextAlign.Centre).Shrinks(24);
        label.Anchor = TextAnchor.Middle;
        return label.At(90, y, 900, height).Named(name);
    }

    static SceneObject Title(string text, float y = 150, Color? color = null) => DungeonScreen.Heading(text, y, color ?? Palette.White);

    /// <param name="pressed">The button's action; null to disable it.</param>
    static SceneObject Press(
        string name, string text, float y, Action? pressed, Kind kind = Kind.Main, float x = 240, float width = 600, string icon = "")
    {
        var view = new DungeonButtonView(new PushButton(text, pressed) { Icon = icon });
        view.Show(kind, pressed is null ? State.Disabled : State.Normal, text);
        return view.At(x, y, width, 130).Named(name);
    }

    static SceneObject Back(Action pressed, string name = "BackButton") =>
        new PushButton { Tones = Tones.Neutral, Icon = Icons.ArrowL, Clicked = pressed }.At(30, 22, 104, 96).Named(name);

    static SceneObject Pill(string name, string icon, int amount) => new Counter(icon, $"{amount}").At(0, 0).Named(name);

    static SceneObject TopRight(params SceneObject[] pills) => new Row { Spacing = 24, Pack = Pack.End }.At(160, 36, 880, 68, pills);

    static void Remove(ref SceneObject? shown)
    {
        shown?.ActiveSelf = false;
        shown?.Destroy();
        shown = null;
    }

    void Show(string name, params SceneObject[] parts)
    {
        Remove(ref _overlay);
        Remove(ref _screen);
        Object.Add(_screen = new SceneObject(name, Box.Fill()) { parts });
    }

    void ShowOverlay(string name, float top, float height, params SceneObject[] parts)
    {
        Remove(ref _overlay);
        Object.Add(_overlay = new SceneObject(name, Box.Fill())
        {
            new DimFace { TakesTouches = true }.In(Box.Of(4000, 4000)), new PanelFace().At(60, top, 960, height), parts,
        });
    }

    void PlayAd(Action done) => (_adLoading, _adDone) = (AdSeconds, done);

    void StartRun()
    {
        _walk = new DungeonMapRun(new DungeonMapRunState(), new DungeonMapConfig(GameParametersCollection.empty),
            LevelTuning.Current.generation, static () => { });
        _owned.Clear();
        (Mana, _adViewsLeft) = (0, config.adViewsPerRun);
        if (tutorialOnFirstRun && !_tutorialSeen) ShowTutorial();
        else ShowMap();
    }
}
