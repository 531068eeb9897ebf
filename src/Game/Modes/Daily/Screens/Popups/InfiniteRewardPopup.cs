/*
 * Plays the reveal of a reward that was paid beforehand, then sends the goods flying to their
 * counters. Show passes the grant to the popup factory; Bind fills in texts, pictures and cards
 * and starts Reveal, which opens the chest, flips the cards and brings in the buttons last. The
 * closing event and the frozen counters are shared through the game, not held by a window. Closed
 * is also raised when there is no factory, so that a caller waiting for it can go on.
 */
using System.Numerics;
using Spindrift.Leaderboards;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>
/// Shows a reward paid by a mode: the chest opens, and its contents are revealed one by one. The player has already received them.
/// </summary>
public sealed class InfiniteRewardPopup : UIDisplayWindow
{
    const float LidOpenDuration = 1.3f, LidSwapDelay = 0.75f, RaysAppearDuration = 0.8f, SelectorFlyDuration = 0.6f, CascadeStep = 0.35f,
        ContinueDelay = 0.35f, CardScale = 0.74f;
    /// <summary>
    /// Matches the seven kinds of goods that ItemsOf can return. A new kind there needs a higher
    /// number here, because the cards are indexed by item.
    /// </summary>
    const int MostItems = 7;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, nameof(InfiniteRewardPopup));

    /// <summary>
    /// Held by the game and not by a window, since Show, HoldCounters and the event are used
    /// without an instance.
    /// </summary>
    sealed class Shared
    {
        public Action? Closed;
        public IUIFreezeResourceController? Counters;
    }

    /// <param name="Code">Key of the currency; empty for cards.</param>
    public sealed record RevealItem(string Code, int Amount);

    readonly Label _title = Fonts.Display(124).Lifted().Says().Shrinks(56), _subtitle = Fonts.Body(46, Palette.Foam).Says().Shrinks(26);
    readonly Icon _art = new(), _chest = new();
    readonly RaysFace _rays = new() { IsLight = true, Count = 16, Length = 1100 };
    readonly ChestLight _light = new();
    readonly Grid _selector = new()
    {
        Cell = new Vector2(ChestGroupPrizeCard.Width, ChestGroupPrizeCard.Height) * CardScale,
        Spacing = new(24), LastLine = TextAlign.Centre,
    };
    readonly ChestGroupPrizeCard[] _cards = [.. Enumerable.Range(0, MostItems).Select(static _ => new ChestGroupPrizeCard())];
    readonly PushButton _continue = new() { IsDisplay = true, TextSize = 84, Breathes = true };
    readonly PushButton _again = new() { Tones = Tones.Second, IsDisplay = true, TextSize = 72 };
    Routine? _sequence;

    /// <summary>Raised when the popup has closed, or could not be shown.</summary>
    public static event Action Closed
    {
        add => Game.Shared<Shared>().Closed += value;
        remove => Game.Shared<Shared>().Closed -= value;
    }

    public IReadOnlyList<RevealItem> Items { get; private set; } = [];

    protected override bool IsFullScreen => true;

    /// <summary>Shows a reward, in the lobby or over a level.</summary>
    public static void Show(InfiniteRewardGrant grant)
    {
        if (Resolver.Find<InfinitePopupFactory>() is { } factory) factory.ShowReward(grant);
        else TellClosed();
    }

    /// <summary>Freezes the counters after goods were paid, until they fly out of the window.</summary>
    internal static void HoldCounters() => (Game.Shared<Shared>().Counters = Resolver.Find<IUIFreezeResourceController>())?.FreezeAll();

    internal static void TellClosed()
    {
        // Released before the listeners are told, so that a listener can freeze the counters again
        // for a next reward without losing that.
        ReleaseCounters();
        Events.Tell(Game.Shared<Shared>().Closed);
    }

    /// <summary>Shows a reward from the beginning, even while another is being shown.</summary>
    internal void Bind(InfiniteRewardGrant grant)
    {
        // An empty chest name means a reward without a chest: the picture is hidden, the title is
        // the general one and the cards sit lower.
        var hasChest = _chest.Object.ActiveSelf = grant.Chest != "";
        // Silver and bronze take the colours of places 2 and 3; any other chest, or none, takes
        // that of place 1.
        var metal = Places.ColorOf(grant.Chest switch { "silver" => 2, "bronze" => 3, _ => 1 });
        (_title.Text, _title.Color) = (InfiniteText.Get(hasChest ? "inf_chest_" + grant.Chest : "inf_reward_title"), metal);
        // A title in the grant replaces the one just set, but keeps its colour.
        if (grant.Title != "") _title.Text = grant.Title;
        _subtitle.Text = grant.Subtitle != "" ? grant.Subtitle : InfiniteText.Get("inf_day_rank", InfiniteFormat.Place(grant.Place));
        _art.Name = grant.Mode switch
        {
            InfiniteRewardGrant.DuelMode => Icons.Duel,
            InfiniteRewardGrant.DungeonMode => Icons.Gate,
            InfiniteRewardGrant.TimeAttackMode => Icons.Stopwatch,
            _ => Icons.Infinity,
        };
        var rays = grant.Chest switch { "silver" => Palette.Steel, "bronze" => Palette.Coral, _ => Palette.SaffronLo };
        (_chest.Name, _rays.Color, Items) = (DailyArt.Chest(grant.Chest), rays.Fade(0.4f), ItemsOf(grant));
        // Five or six items go in rows of three, other numbers in rows of up to four: 4 make one
        // row, 5 make 3 + 2, and 7 make 4 + 3. The lower limit of 1 covers a grant without items.
        _selector.Columns = Items.Count is 5 or 6 ? 3 : Math.Clamp(Items.Count, 1, 4);
        for (var i = 0; i < MostItems; i++)
        {
            // The slot around the card is switched, because the grid arranges slots. Every card is
            // hidden again, as it may still lie open from an earlier reward.
            _cards[i].Object.Parent!.ActiveSelf = i < Items.Count;
            _cards[i].HideCard();
            if (i >= Items.Count) continue;
            _cards[i].DrawPlain(Items[i].Code == "" ? Icons.TabCards : CurrencyIcons.Of(Items[i].Code)).Text = $"{Items[i].Amount}";
        }
        // Seven items in four columns never need more than two rows, so the height is one cell, or
        // two and the gap. Half of it is taken off below to centre the grid at 780 with a chest
        // and at 940 without.
        var height = Items.Count > _selector.Columns ? 2 * _selector.Cell.Y + _selector.Spacing.Y : _selector.Cell.Y;
        _selector.Object.In(0, (hasChest ? 780 : 940) - height / 2, Screen.CanvasWidth, height);
        _rays.Object.In(540, hasChest ? 1330 : 940, 0, 0);
        _continue.Object.ActiveSelf = _again.Object.ActiveSelf = false;
        // Alone, Continue is centred on 540 (260 + 560 / 2); next to Again, which ends at 510, it
        // starts at 550. Pressing Again runs the grant's own action first and then Continue.
        _continue.Object.In(grant.Again is null ? 260 : 550, 1620, grant.Again is null ? 560 : 460, 156);
        (_again.Text, _again.Clicked) = (grant.Again?.Text ?? "", grant.Again?.Pressed + Continue);
        // A sequence left over from an earlier reward would go on flipping the same cards and show
        // the buttons too soon.
        _sequence?.Stop();
        _sequence = Run(Reveal(grant.Chest));
    }

    protected override SceneObject Layout()
    {
        _continue.Clicked = Continue;
        return new("Reward", Box.Fill())
        {
            new StripFace { Paint = new(Palette.SeaEdge, Palette.SeaOuter) }.In(Box.Fill()),
            new SceneObject("Column", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
            {
                _rays.At(540, 1330, 0, 0), Paper.Embers().At(540, 1100, 0, 0), _light.At(540, 1330, 0, 0),
                _art.At(470, 96, 140, 140), _title.At(40, 240, 1000, 140), _subtitle.At(60, 384, 960, 60),
                _chest.At(330, 1120, 420, 420),
                _selector.At(0, 0, 0, 0, [.. _cards.Select(static card => new SceneObject("Slot", Box.Of(0, 0)) { card.Tile() })]),
                _again.At(70, 1620, 440, 156).Named("Again"), _continue.At(260, 1620, 560, 156).Named("Continue").Key("inf_continue"),
            },
        };
    }

    protected override void ClosedElement()
    {
        // Covers each way of closing, not just the Continue button; when the game quits, no
        // listener is told.
        if (!Game.IsQuitting) TellClosed();
    }

    static RevealItem[] ItemsOf(InfiniteRewardGrant grant)
    {
        // Kinds without an amount are dropped, and the order here is the order of the reveal. Gems
        // from both sources share one card: 20 in the chest and 10 in the grant show as 30.
        return Array.FindAll<RevealItem>(
        [
            new("", InChest(PrizeType.CARD)), new(Currency.Coins, InChest(PrizeType.COINS)),
            new(Currency.Gems, InChest(PrizeType.GEM) + grant.Gems), new(Currency.Keys, grant.Keys),
            new(ModeTickets.Duel, grant.DuelTickets), new(ModeTickets.Dungeon, grant.DungeonTickets),
            new(ModeTickets.TimeAttack, grant.TimeAttackTickets),
        ], static item => item.Amount > 0);

        int InChest(PrizeType type) => grant.Prizes.Sum(prize => prize.prizeType == type ? prize.count : 0);
    }

    static void ReleaseCounters()
    {
        var shared = Game.Shared<Shared>();
        // Clearing the field makes a repeated call do nothing. Continue releases first and closing
        // does so again, and that second call must not unfreeze counters that goods are still
        // flying to.
        shared.Counters?.UnfreezeAll();
        shared.Counters = null;
    }

    static void Sound(int number) => Resolver.Find<IAudioSystem>()?.PlaySFX(number);

    IEnumerator Reveal(string chest)
    {
        _title.Object.PopIn();
        _rays.Object.ScaleTo(1, RaysAppearDuration).From(0.4f).Ease(Ease.BackOut).Unscaled();
        if (chest != "") yield return OpenLid(chest);
        _selector.Object.ScaleTo(1, SelectorFlyDuration).From(0.3f).Ease(Ease.BackOut).Unscaled();
        for (var i = 0; i < Items.Count; i++)
        {
            Sound(SoundNumber.Prize);
            // The flip runs on the card and is not awaited, so the next card follows after 0.35
            // seconds even if this one is still turning.
            _cards[i].Run(_cards[i].FlipOut(default, CardScale));
            yield return Wait.RealSeconds(CascadeStep);
        }
        yield return Wait.RealSeconds(ContinueDelay);
        foreach (var button in (PushButton[])[_continue, _again])
        {
            // Bind leaves the text empty when the grant has no second action, and the button then
            // stays hidden.
            if (button == _again && button.Text == "") continue;
            button.Object.ActiveSelf = true;
            button.Object.PopIn();
        }
    }

    /// <summary>Rattles the chest harder and harder until it bursts open.</summary>
    IEnumerator OpenLid(string look)
    {
        var chest = _chest.Object;
        chest.PopIn();
        // The swing grows evenly up to 9 at 0.75 seconds, so halfway it reaches at most 4.5. The
        // factor 42 makes between six and seven shakes a second (42 / 2π).
        for (var time = 0f; time < LidSwapDelay; time += Time.UnscaledDelta)
        {
            chest.Angle = 9 * time / LidSwapDelay * MathF.Sin(time * 42);
            yield return null;
        }
        (chest.Angle, _chest.Name) = (0, DailyArt.Chest(look, isOpen: true));
        chest.ScaleTo(1, Motion.PopTime).From(1.3f).Ease(Ease.BackOut).Unscaled();
        _light.Play(chest.Box!.ToScreen(chest.Box.Rect.Centre), seconds: 2);
        Sound(SoundNumber.Chest);
        // Waits for the rest, 1.3 - 0.75 = 0.55 seconds, so that the opening takes 1.3 seconds in
        // all before the cards appear.
        yield return Wait.RealSeconds(LidOpenDuration - LidSwapDelay);
    }

    void Continue()
    {
        ReleaseCounters();      // counters that goods fly to are frozen again
        // Cards have no currency code and so no counter to fly to. The flights start from the
        // cards on screen, so they must begin before the window hides.
        for (var i = 0; i < Items.Count; i++)
            if (Items[i].Code != "") Goods.Fly(_cards[i].Object, (Items[i].Code, Items[i].Amount));
        HideWindow();
    }
}
