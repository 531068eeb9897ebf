namespace Spindrift.Modes;

/// <summary>A chest on its own screen, opened by a tap anywhere. Its contents are listed afterwards.</summary>
sealed class DungeonChestScreen(DungeonMapWindow window, DungeonMapManager manager, DungeonMapRewardGrant grant)
    : DungeonScreen(window, manager)
{
    const float OpenHold = 0.35f;

    readonly DungeonChest _chest = new();
    readonly SceneObject _tap = new Image { Color = Color.Clear }.In(Box.Fill()).Named("Tap");

    protected override SceneObject[] Layout() =>
    [
        .. DungeonVictoryScreen.Presenting(_chest, grant.Chest),
        Fonts.Label(42, Palette.Foam).Says().Shrinks().At(60, 1500, 960, 60).Key("dngm_tap_to_collect"),
        _tap.With(new Button(Open) { Weight = 1 }),
    ];

    void Open()
    {
        _tap.ActiveSelf = false;
        _chest.Open(OpenHold, () => Window.Put(new DungeonReceivedScreen(Window, Manager, grant)));
    }
}

/// <summary>Lists the contents of a chest, and the card that received the bonus.</summary>
sealed class DungeonReceivedScreen(DungeonMapWindow window, DungeonMapManager manager, DungeonMapRewardGrant grant)
    : DungeonScreen(window, manager)
{
    readonly SceneObject _tiles = new("Cards", Box.At(540, 520, 0, 0));

    protected override SceneObject[] Layout() =>
    [
        Heading(Loc.Get("dngm_victory_title"), 140, Palette.Saffron),
        Fonts.Label(42).Lifted().Says().Shrinks().At(40, 420, 1000, 60).Key("dngm_received"),
        _tiles,
        .. CardsPerkCatalog.ConfigOf(grant.BonusCardId) is { } card ? (SceneObject[])[Bonus(card)] : [],
        ResultButtons(),
    ];

    protected override void Start()
    {
        var rewards = DungeonVictoryChestView.RewardsOf(
            grant.BonusCardId < 0 ? grant : grant with { Prizes = [.. grant.Prizes.SkipLast(1)] });
        for (var i = 0; i < rewards.Count; i++)
            DungeonVictoryChestView.Tile(_tiles, rewards[i], DungeonVictoryChestView.RowPlace(i, rewards.Count));
    }

    SceneObject Bonus(CardConfig card) => new PanelFace().At(90, 1100, 900, 220,
        new MedallionFace().At(30, 26, 168, 168, new Icon(card.cardSprite?.Name ?? "").In(Box.Of(92, 92))),
        Fonts.Action(52, Palette.White).Says(card.DisplayName, TextAlign.Left).Shrinks().At(226, 44, 480, 66),
        Fonts.BodyLight(32).Says(
            DungeonMapText.Get("dngm_bonus_breakdown", grant.BonusCopies - grant.RedCopies, grant.RedCopies), TextAlign.Left)
            .Shrinks().At(226, 120, 480, 48),
        Fonts.Number(110, Palette.SaffronHi).Lifted().Says($"+{grant.BonusCopies}").At(710, 40, 170, 140)).Named("BonusCard");
}
