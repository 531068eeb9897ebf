/*
 * Plays a search whose outcome is fixed before it starts. OpenedElement takes the pending
 * opponent, fills the player's side and starts two routines: CyclePortraits changes the rival's
 * picture, and Search runs the timing. Stage moves from Searching to either Cancelled or Found,
 * and the entry fee is charged only after Found is set. Search then waits for the portrait, runs
 * Reveal, starts the duel through the launcher and keeps the window open until the launcher is
 * ready again. Waits and tweens use real or unscaled time.
 */
using System.Numerics;
using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>
/// Animates the search for a rival, who is already chosen. The player may cancel until one is found; then the ticket is taken, the rival
/// shown, and the duel started.
/// </summary>
public sealed class DuelSearchPopupController : UIDisplayWindow, IWindowBackHandler
{
    public enum State { Idle, Searching, Found, Cancelled }

    public const string UnknownName = "???";
    /// <summary>
    /// The period covers growing and shrinking, so each one-way tween gets half of it, 0.4 seconds.
    /// </summary>
    const float MinSearchSeconds = 2, MaxSearchSeconds = 3, PortraitSwapSeconds = 0.15f, PulsePeriodSeconds = 0.8f, PulseScale = 0.04f;
    /// <summary>
    /// The portrait wait is a limit in seconds; a slow download delays the duel by no more than
    /// that.
    /// </summary>
    const float RevealSeconds = 0.25f, RevealFromScale = 0.85f, FoundBeatSeconds = 1, LongestPortraitWait = 3, GlowAlpha = 0.6f;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Ui, "DuelSearchPopup");

    readonly Label _title = Fonts.Display(104).Lifted().Says().Shrinks(56),
        _unknown = Fonts.Display(170, Color.Hex("#FFC9BD")).Lifted().Says(UnknownName);
    readonly DuelPortrait _player = new(isRival: false, Box.At(132, 332, 368, 368)), _rival = new(isRival: true, Box.Fill());
    readonly Plate _you = new(Pack.Start), _opponent = new(Pack.End);
    readonly GlowFace opponentFrameGlow = new() { Color = Palette.Coral, Blur = 50 };
    readonly CanvasGroup _glow = new();
    readonly SceneObject opponentCard = new("Card", Box.At(612, 1162, 376, 376)), searchIcon = new Icon("search").At(868, 1410, 176, 176),
        _versus = new("Versus", Box.At(430, 816, 220, 220));
    readonly PushButton cancelButton = new() { Tones = Tones.Neutral, TextSize = 50 };
    /// <summary>
    /// Kept so that Reveal can stop the cycling, which has no end of its own.
    /// </summary>
    Routine? _cycling;

    public State Stage { get; private set; }

    protected override bool IsFullScreen => true;

    /// <summary>Cancels the search. Nothing has been charged yet.</summary>
    public void Cancel()
    {
        // From Found on, the ticket has been taken, so the cancel button and the back key no
        // longer do anything.
        if (Stage != State.Searching) return;
        Stage = State.Cancelled;
        HideWindow();
    }

    void IWindowBackHandler.HandleBack() => Cancel();

    protected override SceneObject Layout()
    {
        cancelButton.Clicked = Cancel;
        // Glow and portrait share the card, so scaling the card pulses both.
        opponentCard.Add([opponentFrameGlow.In(Box.Fill()).With(_glow), _rival.Object]);
        _versus.Add([
            new PortraitFace { Rim = Palette.Lamp, Tone = Palette.Abyss5 }.In(Box.Fill()),
            Fonts.Display(124, Palette.Saffron).Lifted().Says("VS").In(Box.Fill()),
        ]);
        return new SceneObject("Search", Box.Fill())
        {
            new DimFace { Color = Color.Hex("#08383A") }.In(Box.Fill()),
            new SceneObject("Player", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
            {
                new GlowFace { Color = Palette.MintLo.Fade(0.4f), Blur = 260 }.At(66, 266, 500, 500),
                new RaysFace { Color = Palette.Mint.Fade(0.2f), Count = 13, Length = 1300 }.At(316, 516, 0, 0),
                new Ripples { Color = Palette.Mint, To = 640 }.At(316, 516, 0, 0),
            },
            new RivalHalf { Source = new Vector2(260, -390) }.In(Box.Fill()),
            new SceneObject("Column", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
            {
                new Ripples { Color = Palette.Coral }.At(800, 1350, 0, 0),
                _title.At(50, 84, 980, 130), _player.Object, _you.Build(536, 410), _versus,
                opponentCard, searchIcon, _unknown.At(140, 1260, 420, 200), _opponent.Build(56, 1250),
                cancelButton.At(320, 1712, 440, 120).Key("duel_search_cancel"),
            },
        };
    }

    protected override void OpenedElement()
    {
        // The opponent can be taken only once. If none is pending, the window closes without
        // starting a search or charging a ticket.
        if (DuelBridge.ConsumePendingOpponent() is not { } opponent)
        {
            HideWindow();
            return;
        }
        var entry = DuelPortrait.Player;
        _player.ShowPlayer();
        // A missing player entry or an empty name falls back to the localised word for "you".
        _you.Show(entry is { displayName.Length: > 0 } ? entry.displayName : Loc.Get("you"), entry?.countryFlag, DuelRating.Current);
        EnterSearching();
        Run(Search(opponent, Resolver.Need<IDuelLauncher>()));
    }

    /// <summary>
    /// Takes a tween in one direction and makes it swing back and forth until it is cancelled.
    /// </summary>
    static void Pulse(Tween oneWay) => oneWay.Ease(Ease.SineInOut).PingPong().Unscaled();

    /// <summary>
    /// Sets the stage before Search starts, since that routine stops if it finds any other. The
    /// rival's plate begins transparent and is faded in by Reveal.
    /// </summary>
    void EnterSearching()
    {
        (Stage, _title.Text, _opponent.Group.Alpha) = (State.Searching, Loc.Get("duel_choosing_opponent"), 0);
        _versus.PopIn(delay: 0.1f);
        _cycling = Run(CyclePortraits());
        Pulse(opponentCard.ScaleTo(1 + PulseScale, PulsePeriodSeconds / 2));
        Pulse(searchIcon.ScaleTo(1.15f, PulsePeriodSeconds / 2));
        // The glow swings between 0.24 and 0.6.
        Pulse(_glow.FadeTo(GlowAlpha, PulsePeriodSeconds / 2).From(0.4f * GlowAlpha));
    }

    /// <summary>Shows random portraits, never the same one twice in a row.</summary>
    IEnumerator CyclePortraits()
    {
        var config = Resolver.Find<LeaderboardManager>()?.Config;
        var names = config?.BotPersonaPool.Select(static bot => bot.avatar).Distinct() ?? [];
        Sprite[] portraits = [.. names.Select(name => config!.GetAvatarSprite(name)).OfType<Sprite>()];
        // Without a configuration or usable sprites there is nothing to cycle, and the rest of the
        // search goes on.
        if (portraits.Length == 0) yield break;
        // The step is 1 to length - 1, so it cannot land on the same index: with 5 portraits it is
        // 1 to 4, and from index 3 a step of 4 leads to 2. A single portrait is the exception and
        // is shown again each time.
        for (var i = Dice.Range(0, portraits.Length); ; i = (i + 1 + Dice.Range(0, Math.Max(1, portraits.Length - 1))) % portraits.Length)
        {
            _rival.Show(portraits[i]);
            yield return Wait.RealSeconds(PortraitSwapSeconds);
        }
    }

    IEnumerator Search(DuelOpponent opponent, IDuelLauncher launcher)
    {
        // Counts as ready unless a download is started below.
        var hasPortrait = true;
        // The download starts before the search delay, so that those 2 to 3 seconds also serve to
        // load the picture.
        if (opponent.Avatar is null && Resolver.Find<RemoteAvatarLoader>() is { } loader)
        {
            hasPortrait = false;
            // The loaded value is ignored here; the callback only ends the wait.
            loader.Load(opponent.AvatarUrl, _ => hasPortrait = true, roundMask: true);
        }
        yield return Wait.RealSeconds(Dice.Range(MinSearchSeconds, MaxSearchSeconds));
        // The player may have cancelled or the window may be closing after the delay. Stopping
        // here leaves the ticket untouched.
        if (Stage != State.Searching || IsHiding) yield break;
        (Stage, cancelButton.Object.ActiveSelf) = (State.Found, false);
        // Charged after the stage has changed, so that a cancel cannot follow the payment.
        launcher.ChargeEntryFee();

        // Checks once per frame, and goes on with the reveal after 3 seconds even if no picture
        // has come.
        for (var end = Time.UnscaledNow + LongestPortraitWait; !hasPortrait && Time.UnscaledNow < end;) yield return null;
        yield return Reveal(opponent);
        yield return Wait.RealSeconds(FoundBeatSeconds);
        while (!launcher.CanStartDuel) yield return null;
        Events.Tell(launcher.StartDuel, opponent);

        // Stay open in front of the old scene, whose end closes this, or until the launch turns out to have failed.
        while (!launcher.CanStartDuel) yield return null;
        HideWindow();
    }

    IEnumerator Reveal(DuelOpponent opponent)
    {
        // Stopped before the real portrait is shown, or the next swap would replace it with a
        // random one.
        _cycling?.Stop();
        _rival.Show(opponent);
        searchIcon.ActiveSelf = _unknown.Enabled = false;
        _title.Text = Loc.Get("duel_opponent_found");
        _title.Object.PopIn();
        FeelParameters.Of(SoundNumber.CardTaken, VibrationPresetType.LightImpact).Play();
        // The pulses never end by themselves and would compete with the reveal for the same scale
        // and alpha.
        opponentCard.CancelTweens();
        _glow.Object.CancelTweens();
        _glow.FadeTo(GlowAlpha, 2 * RevealSeconds).From(1).Ease(Ease.QuadOut).Unscaled();
        // The card grows from 0.85 to 1 first, and the name plate appears only when that is done.
        yield return opponentCard.ScaleTo(1, RevealSeconds).From(RevealFromScale).Ease(Ease.BackOut).Unscaled();
        // Filled in while still transparent, so the change of text and size is not seen.
        _opponent.Show(opponent.DisplayName, opponent.CountryFlag, opponent.Rating);
        yield return _opponent.Group.FadeTo(1, RevealSeconds).Unscaled();
    }

    /// <summary>Flag, name and rating beside a portrait.</summary>
    sealed class Plate(Pack side)
    {
        const float Width = 520, FlagWidth = 76, Gap = 20;

        // Names come from outside, so tags in them are not interpreted.
        readonly Label _name = new() { Style = Fonts.Display(80).Lifted(), HasTags = false, Shortens = true, SmallestSize = 50 };
        readonly Image _flag = new() { KeepsAspect = true };
        readonly Counter _rating = new(Icons.Trophy) { Height = 80, TextSize = 58, IconGrowth = -10 };

        internal CanvasGroup Group { get; } = new();

        internal SceneObject Build(float x, float y) => Group.At(x, y, Width, 200,
            new Row { Spacing = Gap, Pack = side }.At(0, 0, Width, 96, _flag.In(Box.Of(FlagWidth, 60)), _name.In(Box.Of(Width, 96))),
            new Row { Pack = side }.At(0, 112, Width, 80, _rating.At(0, 0)));

        /// <summary>
        /// Fits the name's box to its text, so that a short name stays next to the flag.
        /// </summary>
        internal void Show(string name, Sprite? flag, int rating)
        {
            (_name.Text, _flag.Sprite, _flag.Object.ActiveSelf, _rating.Text) = (name, flag, flag != null, $"{rating}");
            // With a flag 520 - 76 - 20 = 424 units are left for the name; without one it may use
            // all 520.
            var room = flag is null ? Width : Width - FlagWidth - Gap;
            // A name 200 wide gets a box of 212. One 600 wide is held to 424 beside a flag, and
            // the label then shrinks or shortens it.
            _name.Object.Box!.SizeDelta = new Vector2(MathF.Min(room, _name.PreferredSize.X + 12), 96);
        }
    }
}
