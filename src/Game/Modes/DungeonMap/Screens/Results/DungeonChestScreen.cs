/*
 * Two screens that follow each other with the same grant. The first shows the closed chest and
 * waits for a tap; when the chest has opened, it puts the second in the window. That one pops in
 * the tiles of the contents one by one, then counts up the bonus copies in a panel of their own.
 */
namespace Spindrift.Modes;

/// <summary>A chest on its own screen, opened by a tap anywhere. Its contents are listed afterwards.</summary>
sealed class DungeonChestScreen(DungeonMapWindow window, DungeonMapManager manager, DungeonMapRewardGrant grant)
    : DungeonScreen(window, manager)
{
    const float OpenHold = 0.35f;

    readonly DungeonChest _chest = new();
    /// <summary>
    /// A clear image that fills the screen, so that a tap anywhere reaches its button.
    /// </summary>
    readonly SceneObject _tap = new Image { Color = Color.Clear }.In(Box.Fill()).Named("Tap");

    protected override SceneObject[] Layout() =>
    [
        .. DungeonVictoryScreen.Presenting(_chest, grant.Chest),
        Fonts.Label(42, Palette.Foam).Says().Shrinks().At(60, 1500, 960, 60).Key("dngm_tap_to_collect"),
        _tap.With(new Button(Open) { Weight = 1 }),
    ];

    void Open()
    {
        // The tap area goes first, so a second tap during the animation can't start it again and
        // put up a second list.
        _tap.ActiveSelf = false;
        _chest.Open(OpenHold, () => Window.Put(new DungeonReceivedScreen(Window, Manager, grant)));
    }
}

/// <summary>Lists the contents of a chest, and counts up the copies of the card that received the bonus.</summary>
sealed class DungeonReceivedScreen(DungeonMapWindow window, DungeonMapManager manager, DungeonMapRewardGrant grant)
    : DungeonScreen(window, manager)
{
    const float Stagger = 0.09f, CountTime = 0.8f;

    readonly Grid _tiles = new() { Columns = 3, Cell = new(252, 300), Spacing = new(26, 34), LastLine = TextAlign.Centre };
    readonly Label _bonus = Fonts.Number(110, Palette.SaffronHi).Lifted().Says("+0");

    protected override SceneObject[] Layout() =>
    [
        new RaysFace { Color = Palette.SaffronLo.Fade(0.26f), IsLight = true, Speed = -12, Length = 1000 }.At(540, 780, 0, 0),
        Heading(Loc.Get("dngm_victory_title"), 140, Palette.Saffron),
        Fonts.Label(48).Lifted().Says().Shrinks().At(40, 340, 1000, 64).Key("dngm_received"),
        _tiles.In(Box.At(0, 460, Screen.CanvasWidth, 634)),
        .. CardsPerkCatalog.ConfigOf(grant.BonusCardId) is { } card ? (SceneObject[])[Bonus(card)] : [],
        ResultButtons(),
    ];

    protected override void Start()
    {
        // When there is a bonus card, the last prize is left out, because the panel below shows
        // it. This needs the grant to keep the bonus as its last prize. The copy made by "with"
        // leaves the grant itself unchanged.
        var rewards = DungeonVictoryChestView.RewardsOf(
            grant.BonusCardId < 0 ? grant : grant with { Prizes = [.. grant.Prizes.SkipLast(1)] });
        foreach (var (i, reward) in rewards.Index())
        {
            var tile = Tile(reward);
            _tiles.Object.Add(tile);
            tile.PopIn(0.1f + Stagger * i);
        }
        // Starts after the last tile has begun to appear: with 4 tiles that tile starts at 0.37 s
        // and the count at 0.66 s. Real time keeps it running when game time is slowed or stopped.
        _bonus.Object.Count(0, grant.BonusCopies, CountTime, ShowBonus).After(Stagger * rewards.Count + 0.3f).Unscaled()
            .Then(() => Swell.Play(_bonus.Object, power: 2));
    }

    static SceneObject Tile(DungeonVictoryChestView.Reward reward) =>
        new TileFace { Paint = new(Palette.Abyss5, Palette.Abyss3), Frame = Palette.Saffron, FrameWidth = 6, Radius = 36 }.In(Box.Fill(),
            new Icon(reward.icon).At(48, 28, 156, 156),
            Fonts.Number(84, Palette.White).Lifted().Says(reward.count).Shrinks(40).At(14, 194, 224, 90));

    void ShowBonus(float copies)
    {
        var text = $"+{(int)MathF.Round(copies)}";
        // The count passes through many fractions that round to the same number; the label is set
        // just when the number changes.
        if (_bonus.Text != text) _bonus.Text = text;
    }

    /// <summary>
    /// The breakdown splits the total into ordinary and red copies: 8 copies with 5 red ones read
    /// as 3 and 5.
    /// </summary>
    SceneObject Bonus(CardConfig card) => new PanelFace().At(90, 1210, 900, 220,
        new MedallionFace().At(30, 26, 168, 168, new Icon(card.cardSprite?.Name ?? "").In(Box.Of(92, 92))),
        Fonts.Action(52, Palette.White).Says(card.DisplayName, TextAlign.Left).Shrinks().At(226, 44, 480, 66),
        Fonts.BodyLight(32).Says(
            DungeonMapText.Get("dngm_bonus_breakdown", grant.BonusCopies - grant.RedCopies, grant.RedCopies), TextAlign.Left)
            .Shrinks().At(226, 120, 480, 48),
        _bonus.At(710, 40, 170, 140)).Named("BonusCard");
}
