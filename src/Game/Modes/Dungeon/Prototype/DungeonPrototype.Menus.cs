/*
 * Draws the menus, the ticket shop and the tutorial before a run, and the victory, chest and
 * defeat screens after it. Each method builds its screen anew from the current wallet and run
 * state, so a change of balance is shown by calling the method again. Starting costs a ticket and
 * leads to StartRun; a won run goes from victory to the chest and its reward, and both endings
 * offer the same ways out.
 */
using static Spindrift.Modes.DungeonButtonView;

namespace Spindrift.Modes;

// The screens before and after a run.
public sealed partial class DungeonPrototype
{
    /// <summary>
    /// Counts whole seconds to local midnight and splits them up: 3725 left gives 01:02:05.
    /// </summary>
    static SceneObject FreeTicketTimer(string words, float y) => Text("FreeTicketTimer", "", y, 34, Palette.Foam).Shows(
        static () => (int)TimeAttackClock.TimeToLocalMidnight(TimeAttackClock.UtcNow).TotalSeconds,
        left => $"{words}{left / 3600:00}:{left / 60 % 60:00}:{left % 60:00}");

    void ShowGameModes()
    {
        // When opened from the game, leaving goes back through its callback and the prototype's
        // own list is not built.
        if (_exitToGame != null)
        {
            _exitToGame();
            return;
        }
        Show("GameModes", TopRight(Pill("Coins", Icons.Coin, Coins), Pill("Gems", Icons.Gem, Gems)), Title("Режимы"),
            new PanelFace().At(60, 480, 960, 760), new Icon(Icons.Gate).At(410, 530, 260, 260),
            Text("Name", "Подземелье", 810, 72, height: 100),
            Text("DungeonTickets", $"{DungeonIcons.Inline(Icons.TicketDungeon)} {Tickets} / 1", 920, 52,
                Tickets > 0 ? DungeonPalette.White : DungeonPalette.Danger),
            Tickets > 0 ? Press("DungeonButton", "Войти", 1040, ShowMain) : Press("DungeonGetTicket", "Получить тикет", 1040, GetTicket));

        void GetTicket()
        {
            // The main screen comes first, because Show removes any overlay and would take the
            // ticket shop with it.
            ShowMain();
            ShowTickets();
        }
    }

    void ShowMain() => Show("Main", DungeonScreen.BossLight(new(540, 700)), Back(ShowGameModes),
        TopRight(Pill("Coins", Icons.Coin, Coins), Pill("Gems", Icons.Gem, Gems), Pill("Tickets", Icons.TicketDungeon, Tickets)),
        Title("Подземелье"), new Icon(DungeonIcons.Boss).At(380, 540, 320, 320), new PanelFace().At(60, 1050, 960, 380),
        new Icon(DailyArt.Chest("gold")).At(430, 1080, 220, 220),
        Text("RewardCopies", $"{Copies(config.baseCopies)} одной открытой карты", 1310),
        Press("StartButton", Tickets > 0 ? "Начать" : "Получить тикеты", 1540, PressStart, icon: Tickets > 0 ? Icons.TicketDungeon : ""),
        FreeTicketTimer("Бесплатный тикет через ", 1710));

    /// <summary>
    /// Without a ticket the button leads to the ticket shop; otherwise one ticket is spent before
    /// the run begins, and leaving the run does not return it.
    /// </summary>
    void PressStart()
    {
        if (Tickets == 0)
        {
            ShowTickets();
            return;
        }
        Tickets--;
        StartRun();
    }

    /// <summary>
    /// Called again after each purchase or ad to redraw balances and buttons, replacing the overlay
    /// already open.
    /// </summary>
    void ShowTickets(bool isJustRewarded = false)
    {
        var gem = DungeonIcons.Inline(Icons.Gem);
        // The order matters: the reward sets _adTicketUsed before redrawing, so its message must
        // be tested first or "Завтра" would hide it. An empty action keeps a button looking
        // enabled though it does nothing, while null disables it.
        var ad = isJustRewarded ? Press("AdButton", "+1 тикет", 790, static () => { }, Kind.Success)
            : _adTicketUsed ? Press("AdButton", "Завтра", 790, null, Kind.Secondary)
            : IsAdLoading ? Press("AdButton", "Загрузка…", 790, static () => { }, Kind.Ad)
            : Press("AdButton", "Смотреть", 790, WatchForTicket, Kind.Ad, icon: Icons.Ad);
        ShowOverlay("TicketShop", 460, 1020, Title("Тикеты", 490),
            new Row { Spacing = 40 }.At(90, 670, 900, 68,
                Pill("TicketBalance", Icons.TicketDungeon, Tickets), Pill("GemBalance", Icons.Gem, Gems)),
            ad, Pack("BuyOneButton", 1, config.ticketPrice, 950), Pack("BuyTenButton", config.ticketPackSize, config.ticketPackPrice, 1110),
            Text("BuyTenHint", Gems < config.ticketPackPrice ? "Не хватает кристаллов" : "", 1250, 34, DungeonPalette.Danger),
            FreeTicketTimer("Бесплатный тикет с ежедневными заданиями · ", 1350),
            new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = ShowMain }.At(930, 420, 104, 96).Named("CloseButton"));

        // Too few gems give a null action, which disables the button. Buy relies on this and does
        // not check the balance itself.
        SceneObject Pack(string name, int count, int price, float y) => Press(name, $"×{count} · {gem}{price}", y,
            Gems < price ? null : () => Buy(count, price), Kind.Secondary, icon: Icons.TicketDungeon);

        void Buy(int count, int price)
        {
            (Gems, Tickets) = (Gems - price, Tickets + count);
            // Redrawing also tests the prices again: after one ticket for 20 of the 35 starting
            // gems, 15 are left and both packs are disabled.
            ShowTickets();
        }
    }

    void WatchForTicket()
    {
        // Started before the redraw below, so that the button already shows the loading state.
        PlayAd(() =>
        {
            (Tickets, _adTicketUsed) = (Tickets + 1, true);
            // The ticket is credited wherever the player has gone meanwhile. Only a screen that
            // shows tickets is rebuilt, so another one is not replaced.
            if (_overlay?.Name == "TicketShop") ShowTickets(isJustRewarded: true);
            else if (Shown == "Main") ShowMain();
        });
        ShowTickets();
    }

    void ShowTutorial() => Show("Tutorial", Title("Как играть", 420), new PanelFace().At(60, 640, 960, 520),
        Text("Rules", "Выбирай этапы на карте и дойди до босса.\n\nЗа кольца даётся мана, за ману — перки.\n\n"
            + "Красные этапы сложнее, но дают копии карт.", 670, height: 450),
        Press("OkButton", "Понятно", 1240, () =>
        {
            // Set only on confirmation and kept while this object lives, so later runs open the
            // map directly.
            _tutorialSeen = true;
            ShowMap();
        }));

    void ShowVictory()
    {
        // The stage count includes the boss, which DestroyRing has just added.
        var (stages, hard) = (_walk.State.completed.Count, _walk.State.redCleared);
        Show("Victory", Title("Победа!", 300, Palette.Saffron),
            Text("Route", $"Маршрут: {stages} {Plural(stages, "этап", "этапа", "этапов")}"
                + $" · {hard} {Plural(hard, "красный", "красных", "красных")}", 490),
            new Icon(DailyArt.Chest("gold")).At(360, 640, 360, 360), Text("Copies", $"Копии карты: +{config.baseCopies}", 1080, 54),
            Text("HardCopies", HardCopies > 0 ? $"За сложные этапы: +{HardCopies}" : "", 1170, 54, DungeonPalette.HardText),
            Press("OpenChestButton", "Открыть сундук", 1400, ShowChest));
    }

    void ShowChest()
    {
        var chest = new DungeonChest();
        // The clear, touchable layer covers the whole screen, so a tap anywhere leads to the
        // reward.
        Show("Chest", chest.Around(new(540, 900), "gold"), Text("Hint", "Нажми, чтобы продолжить", 1400),
            new DimFace { Color = Color.Clear, TakesTouches = true }.In(Box.Fill()).With(new Button(ShowVictoryChest)).Named("Anywhere"));
        // Opened only after Show has put the chest's objects on the screen.
        chest.Open(hold: 0);
    }

    void ShowVictoryChest()
    {
        // Picks the owned perk of lowest rank, the earliest bought on a tie. With none owned it
        // falls back to the first in the catalogue, and with an empty catalogue the screen shows a
        // dash. The total is the base copies plus the capped hard ones: 7 red stages give 3 + 5 =
        // 8.
        var perk = _owned.MinBy(static owned => owned.rank)?.perk ?? perks.FirstOrDefault();
        Show("VictoryChest", [
            Title("Награда", 300, Palette.Saffron), new PanelFace().At(60, 560, 960, 720),
            new Icon(perk?.icon ?? "").At(420, 610, 240, 240),
            Text("BonusCardName", perk?.title ?? "—", 870, 64, height: 90),
            Text("BonusTotal", $"+{config.baseCopies + HardCopies}", 980, 110, Palette.SaffronHi, 150),
            Text("BonusBreakdown", $"Основные +{config.baseCopies} · <color=#FF7A4A>за сложные +{HardCopies}</color>", 1150), .. WaysOut(),
        ]);
    }

    /// <summary>
    /// Ends the battle before replacing its screen, so TickBattle destroys no more rings behind the
    /// defeat screen.
    /// </summary>
    void ShowDefeat(string reason)
    {
        _battleActive = false;
        Show("Defeat", [
            DungeonScreen.BossLight(new(540, 700)), Title("Поражение", 620, Palette.CoralHi),
            DungeonChipView.Of(_stage.Kind, NameOf(_stage)).Build().Named("StageChip"), Text("Reason", reason, 1040, 52), .. WaysOut(),
        ]);
    }

    SceneObject[] WaysOut() =>
    [
        Press("MenuButton", "В меню", 1480, ShowGameModes, Kind.Secondary, x: 60, width: 460),
        Press("DungeonButton", "В подземелье", 1480, ShowMain, x: 560, width: 460),
    ];
}
