/*
 * Follows the rival through the events of DuelLevelManager and uses the group's alpha as the sign
 * that a duel is running. OnDuelStarted empties the row and sets it to 1, and OnDuelEnded sets it
 * to 0, which stops both AddCard and the regular refresh. AddCard makes a cell without a number,
 * and ShowLevel fills that in when the card is applied. The damage figure is polled every half
 * second of unscaled time.
 */
namespace Spindrift.Modes;

/// <summary>Shows the rival's damage per second and cards.</summary>
public sealed class DuelOpponentStatsView : Component
{
    const int MaxCells = 5;
    const float DpsRefreshSeconds = 0.5f, CellSize = 68, NoBot = -1;

    readonly CanvasGroup _group = new() { Alpha = 0, BlocksTouches = false };
    readonly Label _dpsText = Fonts.Number(44).Says();
    readonly List<(OfferCard Card, Label Level)> _cells = [];
    double _nextRefresh;
    /// <summary>
    /// NaN equals nothing, not even itself, so the first refresh is sure to write the text.
    /// </summary>
    float _shownDps = float.NaN;

    public DuelOpponentStatsView() =>
        this.In(DuelScoreboard.ToLeftOf(924, 232, 96), _dpsText.In(Box.Fit())).With(_group)
            .With(new WellFace { Radius = 32, Darkness = 0.72f, Line = Palette.Coral.Fade(0.35f) })
            .With(new Row { Spacing = 12, Padding = new Insets(22, 0, 18, 0) })
            .With(new Aside(Aside.Margin + 156, 1100));        // opposite the player's own cards

    public int Cards => _cells.Count;

    protected override void Enable()
    {
        DuelLevelManager.OnConstructed += OnDuelStarted;
        DuelLevelManager.OnResolved += OnDuelEnded;
        DuelLevelManager.OnBotAbilityGranted += AddCard;
        DuelLevelManager.OnBotPerkApplied += ShowLevel;
    }

    protected override void Disable()
    {
        DuelLevelManager.OnConstructed -= OnDuelStarted;
        DuelLevelManager.OnResolved -= OnDuelEnded;
        DuelLevelManager.OnBotAbilityGranted -= AddCard;
        DuelLevelManager.OnBotPerkApplied -= ShowLevel;
    }

    protected override void Update()
    {
        if (_group.Alpha > 0 && Time.UnscaledNow >= _nextRefresh) RefreshDps();
    }

    void OnDuelStarted()
    {
        // The label's parent is the cell that AddCard built around it, so this removes the picture
        // and frame as well.
        foreach (var (_, level) in _cells) level.Object.Parent!.Destroy();
        _cells.Clear();
        _group.Alpha = 1;
        RefreshDps();
    }

    void OnDuelEnded(DuelResult result) => _group.Alpha = 0;

    void AddCard(OfferCard card)
    {
        // Cards beyond the fifth get no cell, but the damage figure is still refreshed for them
        // through ShowLevel.
        if (_group.Alpha == 0 || _cells.Count >= MaxCells) return;
        var level = Fonts.Number(32).Lifted().Says();
        var cell = new TileFace { Frame = Palette.CoralHi, FrameWidth = 3, Radius = 20, Outline = 0, Foot = 0 }.In(
            Box.Of(CellSize, CellSize),
            new Image { Sprite = card.cardConfig.cardSprite, KeepsAspect = true }.In(Box.Of(50, 50)),
            level.In(Box.On(1, 0, 30, 30, x: -6, y: 6)));
        _cells.Add((card, level));
        Object.Add(cell);
    }

    void ShowLevel(OfferCard card)
    {
        // With no match, Find returns a default pair whose Level is null, so a card without a cell
        // skips this block.
        if (_cells.Find(cell => cell.Card == card).Level is { } level)
        {
            level.Text = $"{card.cardUpgradeCount}";
            level.Object.Parent!.PopIn();
        }
        RefreshDps();
    }

    void RefreshDps()
    {
        // Set before the early return below, or an unchanged figure would be worked out again in
        // every frame.
        _nextRefresh = Time.UnscaledNow + DpsRefreshSeconds;
        // Without a level manager or a bot the figure is -1, which is shown as
        // InfiniteFormat.Nothing.
        var dps = S.DI<DuelLevelManager>()?.Bot is { } bot ? bot.BaseDamage * DPSCalculateSystem.HitsPerSecond + bot.AbilitiesDps : NoBot;
        if (dps == _shownDps) return;
        _shownDps = dps;
        _dpsText.Text = Loc.Format("dps_label", dps == NoBot ? InfiniteFormat.Nothing : FormatCount.GetFormat(dps));
    }
}
