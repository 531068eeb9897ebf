/*
 * Shows the staged dungeon's entry window and starts runs from it. `Layout` builds the elements
 * once and registers `Refresh` with a follower, which fills in texts, chests, tones and the way
 * whenever a followed value or event changes. `Select` stores the difficulty and refreshes through
 * the same follower, so it needs `Layout` to have run. The start button only asks the manager's
 * entries for a run; the window closes when the manager reports that one was created.
 */
using System.Numerics;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>The staged dungeon's window: the stages up to the guardian, the difficulties with their chests, and the entry.</summary>
public sealed class DungeonWindow : UIDisplayWindow
{
    /// <summary>
    /// Three choices of 304 with two gaps of 24 fill the row's 960 units, so a change of
    /// `ChoiceWidth` also needs the row checked.
    /// </summary>
    const float WayY = 800, WayWidth = 940, StageStep = 220, ChoiceWidth = 304;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "DungeonWindow");

    static readonly Vector2 s_guardian = new(540, 490);

    readonly DungeonManager _manager = Resolver.Need<DungeonManager>();
    /// <summary>
    /// The number of buttons is fixed. Configured difficulties beyond the third cannot be selected
    /// here, and buttons without a difficulty are hidden.
    /// </summary>
    readonly Choice[] _choices = [new(), new(), new()];
    readonly PushButton _start = new() { IsDisplay = true, TextSize = 88, IconSize = 92, Breathes = true, HasPrice = true };
    readonly Label _stages = TileName(), _reward = TileName(),
        _points = Fonts.Body(34, Palette.Foam).Says(align: TextAlign.Right).Shrinks();

    readonly Icon _chest = new();
    /// <summary>
    /// Has no size of its own: hexes and connectors are placed around its origin, so scaling it
    /// keeps the row centred.
    /// </summary>
    readonly SceneObject _way = new("Way", Box.At(540, WayY, 0, 0));
    /// <summary>
    /// Stage count for which the way was last built. It starts at 0, which the settings never give,
    /// so the first refresh builds it.
    /// </summary>
    int _stagesShown;
    Follower _view = null!;

    /// <summary>The window while it is open, otherwise null.</summary>
    public static DungeonWindow? Current => OpenPopups.Current.Find<DungeonWindow>() is { IsHiding: false } window ? window : null;

    public int Difficulty { get; private set; } = 1;

    protected override bool IsFullScreen => true;

    public static void Show() => S.DI<IWindowsManager>()?.ShowWindow<DungeonWindow>(Link, static _ => { });

    public void Select(int index)
    {
        // Limits the index to what has both a button and a setting. With two configured
        // difficulties an index of 2 becomes 1, which matters for a remembered difficulty that the
        // settings no longer offer.
        Difficulty = Math.Clamp(index, 0, Math.Min(_choices.Length, _manager.Config.Difficulties.Count) - 1);
        _view.Refresh();
        Swell.Play(_choices[Difficulty].Chest.Object);
    }

    protected override SceneObject Layout()
    {
        // Reads `Difficulty` at the time of the click, so the handler need not be replaced when
        // the selection changes.
        _start.Clicked = () => _manager.Entries.Start(Difficulty, _start.Object);
        // Everything `Refresh` reads has to be followed here, or the window keeps showing an old
        // value. The day key is included because free and ad entries are counted per day.
        _view = this.Follow(Refresh).Language().Value(InfiniteClock.DayKey).Value(static () => AdLook.IsVip)
            .Currency(DungeonEntries.TicketKey)
            .Event(_manager, nameof(_manager.OnConfigChanged))
            .Event(_manager.Entries, nameof(DungeonEntries.OnStateChanged))
            .Event(_manager.Progress, nameof(DungeonProgress.OnStateChanged))
            .Event(typeof(VipRewardLimits), nameof(VipRewardLimits.Changed));
        return new SceneObject("Dungeon", Box.Fill())
        {
            new Backdrop { Arcs = 6 }.In(Box.Fill()),
            new SceneObject("Column", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
            {
                DungeonScreen.BossLight(s_guardian), DungeonMainScreen.Boss(s_guardian), _way,
                DungeonScreen.Header(HideWindow, "dng_title"),
                DungeonMainScreen.Wallet(), _points.At(600, 44, 440, 60),
                Tile(60, new Icon(DungeonIcons.Boss), _stages, "dng_window_guardian"), Tile(552, _chest, _reward, "dng_window_keys"),
                new Row { Spacing = 24 }.At(60, 1290, 960, 290, [.. _choices.Select(ChoiceButton)]),
                _start.At(150, 1650, 780, 190).Named("StartButton"),
            },
        };
    }

    protected override void OpenedElement()
    {
        // Paired with the removal in `ClosedElement`; without that the manager would keep a
        // reference to the closed window and call it for later runs.
        _manager.OnRunCreated += OnRunCreated;
        Select(_manager.Progress.LastDifficulty);
    }

    protected override void ClosedElement() => _manager.OnRunCreated -= OnRunCreated;

    static Label TileName() => Fonts.Action(48, Palette.White).Says().Shrinks(28);

    static SceneObject Tile(float x, Icon icon, Label name, string textKey)
    {
        var text = Fonts.BodyLight(34, Palette.Lamp).Tells(align: TextAlign.Centre).Shrinks(26);
        return new PanelFace().At(x, 920, 468, 320,
            icon.At(167, 18, 134, 134), name.At(20, 154, 428, 60), text.At(30, 216, 408, 90).Key(textKey));
    }

    SceneObject ChoiceButton(Choice choice, int index)
    {
        choice.Button.Clicked = () => Select(index);
        // The name comes from the position, not from the configured difficulty, so reordering the
        // settings does not move the texts.
        return choice.Button.In(Box.Of(ChoiceWidth, 290), choice.Chest.At(62, 14, 180, 180),
            choice.Name.At(16, 190, ChoiceWidth - 32, 64).Key($"dng_diff_{index}")).Named($"Difficulty{index}");
    }

    void OnRunCreated(DungeonRunSession run) => HideWindow();

    void Refresh()
    {
        var (config, entries) = (_manager.Config, _manager.Entries);
        var state = entries.State;
        ShowWay(config.StageCount);
        // Hidden buttons are filled in as well. That works because `GetDifficulty` clamps: with
        // two difficulties the third button gets the chest of the second.
        foreach (var (index, choice) in _choices.Index())
        {
            choice.Button.Object.ActiveSelf = index < config.Difficulties.Count;
            choice.Button.Tones = index == Difficulty ? Tones.Buy : Tones.Neutral;
            (choice.Chest.Name, choice.Name.Color) = (DailyArt.Chest(ChestOf(index)), choice.Button.Tones.Text);
        }
        _stages.Text = DungeonText.Get("dng_window_stages", config.StageCount);
        (_chest.Name, _reward.Text) = (DailyArt.Chest(ChestOf(Difficulty)), InfiniteText.Get("inf_chest_" + ChestOf(Difficulty)));
        // The state chooses the start button's text and icon. `Paid` has no price to name and
        // falls to the plain text, as do states below it, for which the button is disabled.
        _points.Text = DungeonText.Get("dng_week_points", _manager.Progress.WeekPoints);
        (_start.Text, _start.Icon) = state switch
        {
            DungeonEntryState.Free => (DungeonText.Get("dng_start_free"), ""),
            DungeonEntryState.Ad => (DungeonText.Get("dng_start_ad"), AdLook.Icon),
            DungeonEntryState.Ticket => (DungeonText.Get("dng_start_ticket"), ""),
            DungeonEntryState.Gems => (DungeonText.Get("dng_start_gems", entries.GemPrice), Icons.Gem),
            _ => (DungeonText.Get("dng_start"), ""),
        };
        (_start.Tones, _start.Interactable) = (state == DungeonEntryState.Ad ? Tones.Ad : Tones.Primary, state >= DungeonEntryState.Paid);

        string ChestOf(int difficulty) => DungeonRewards.ToChestView(config.GetDifficulty(difficulty).Chest);
    }

    /// <summary>Shows a row of hexes, one for each stage before the guardian.</summary>
    void ShowWay(int stages)
    {
        // Refreshes are frequent, so the hexes are rebuilt only when the number of stages has
        // changed.
        if (stages == _stagesShown) return;
        _stagesShown = stages;
        while (_way.Children is [var old, ..]) Game.DestroyNow(old);
        // Up to five hexes keep the scale of 0.85. Seven stages give six hexes, and 940 / (220 *
        // 6) shrinks them to about 0.71. The divisor is not zero because the settings allow no
        // fewer than two stages.
        _way.Scale = new Vector3(MathF.Min(0.85f, WayWidth / (StageStep * (stages - 1))));
        for (var i = 0; i < stages - 1; i++)
        {
            var hex = new DungeonHexView
            {
                HexKind = i == 0 ? DungeonHexView.Kind.Start : DungeonHexView.Kind.White, HexState = DungeonHexView.State.Available,
            }.Around(PlaceOf(i));
            hex.Add(Fonts.Number(84, Palette.White).Lifted().Says($"{i + 1}").In(Box.Fill()));
            _way.Add(hex);
        }
        // Starts at 1 because each connector lies midway between a hex and the one before it; four
        // hexes get three.
        for (var i = 1; i < stages - 1; i++)
        {
            var at = Vector2.Lerp(PlaceOf(i - 1), PlaceOf(i), 0.5f);
            _way.Add(new DungeonConnectorView { ConnectorState = DungeonConnectorView.State.Passed }.At(at.X, at.Y, 0, 0));
        }

        // Centres the row on 0. Five stages have four hexes, at -330, -110, 110 and 330.
        Vector2 PlaceOf(int index) => new(StageStep * (index - (stages - 2) / 2f), 0);
    }

    sealed class Choice
    {
        public readonly PushButton Button = new() { Lip = 14, Radius = 40 };
        public readonly Icon Chest = new();
        public readonly Label Name = Fonts.Action(50).Says().Shrinks();
    }
}
