/*
 * Takes one bubble through offer, ad and reward, with Update moving every timer and fade.
 * ShowOffer starts an offer that leaves by itself when its time is up, GetBonus passes a press to
 * RewardedManager, and Completed pays. Gems end the bubble at once, while coins turn it into a
 * countdown. That countdown lives in the shared Doubling, so Wake can resume it in a later run and
 * set the income factor again.
 */
using System.Numerics;

namespace Spindrift.Ads;

public enum RwOfferType
{
    Coin = 0,
    Gems = 1,
}

/// <summary>
/// A bubble in the level that offers double coins for a while, or a few gems, for watching an ad. While coins are doubled it shows the time
/// left. All its times are seconds of play.
/// </summary>
public sealed class RewardOfferView : Component
{
    public const float OfferTime = 300, BonusTime = 300;

    const float Factor = 2, FadeTime = 1;

    const int Gems = 5;

    /// <summary>The doubled coins. They last longer than a run, so they are kept outside the scene.</summary>
    sealed class Doubling
    {
        public float SecondsLeft;
    }

    /// <summary>
    /// Must be set before Wake, which builds the icon, texts and layout from it.
    /// </summary>
    public RwOfferType m_offerType;

    readonly CanvasGroup _group = new();
    readonly PushButton _button = new() { Tones = Tones.Ad, Icon = Icons.Ad, IconSize = 54, Lip = 8, Radius = 24 };
    readonly Label _time = Fonts.Number(42, Palette.SaffronHi).Says();
    SceneObject _bubble = null!, _bonus = null!;
    Doubling _doubling = null!;
    float _delay, _fade, _cooldown;
    int _shownSeconds;
    bool _isActive, _isLeaving, _pausedForMenuState, _pausedForDuel, _isUseless;

    /// <summary>Whether the bubble is on screen, including while it fades out.</summary>
    public bool IsVisible { get; private set; }

    public bool IsPaused => _pausedForMenuState || IsHidden;

    /// <summary>
    /// Hiding also pauses, whereas a menu pause alone stops the clock and leaves the bubble on
    /// screen.
    /// </summary>
    bool IsHidden => _pausedForDuel || _isUseless;

    bool IsCoin => m_offerType == RwOfferType.Coin;

    string Placement => IsCoin ? AdPlacements.DoubleCoins : AdPlacements.Gems;

    public void ShowOffer(float delay)
    {
        // A visible bubble keeps its running offer or bonus; a second call does not restart the
        // time.
        if (IsVisible) return;
        Show(isBonus: false);
        (_delay, _cooldown) = (delay, OfferTime + FadeTime);
    }

    public void HideOffer() => _isLeaving = IsVisible;

    public void SetPause(bool isPause) => _pausedForMenuState = isPause;

    public void SetHiddenForDuel(bool hidden) => _pausedForDuel = hidden;

    /// <summary>Shows the ad and gives the bonus. Called when the bubble is pressed.</summary>
    public void GetBonus()
    {
        // The tile and the button both lead here, so this flag also stops a second press while an
        // ad is running. A failed ad sets it again.
        if (!_button.Interactable || RewardedManager.Instance is not { } ads) return;
        _button.Interactable = false;
        ads.ShowReported(Placement, Object, Completed, () => _button.Interactable = true);
    }

    protected override void Wake()
    {
        _doubling = Game.Shared<Doubling>();
        _button.Clicked = GetBonus;
        _bonus = new WellFace().At(0, 150, 180, 66, _time.In(Box.Fill()));
        var top = IsCoin ? 12 : 32;
        var tile = new TileFace { Paint = new(Palette.White, Palette.LampShade), Radius = 36, Foot = 0, TakesTouches = true }.At(
            0, 0, 180, 140,
            new Icon(IsCoin ? Icons.Coin : Icons.Gem).At(14, top + 2, 76, 76),
            Fonts.Label(62, Palette.Ink).Says(IsCoin ? $"×{Factor}" : $"+{Gems}").At(90, top, 78, 80));
        if (IsCoin)
            tile.Add(Fonts.Label(32, Palette.Ink2).Says().At(0, 92, 180, 36).Key("coin_offer_minutes", static () => (int)BonusTime / 60));
        _bubble = new SceneObject("Bubble", Box.Fill()) { _group, new Button(GetBonus), tile, _button.At(0, 148, 180, 78), _bonus };
        _bubble.ActiveSelf = false;
        Object.Add(_bubble);
        // Doubling left from an earlier run goes on here, without a new ad.
        if (IsCoin && _doubling.SecondsLeft > 0) Show(isBonus: true);
    }

    protected override void Update()
    {
        if (!IsVisible) return;
        // Coins are useless where the run would not apply the doubling; the bubble then hides and
        // its time stands still.
        _isUseless = IsCoin && LevelManager.Instance is { } run && !(run.InfiniteSession?.AppliesRewardedCoinX2 ?? run.GrantsCoinIncome);
        // A pause freezes the offer and the bonus, but a bubble that is leaving still fades out.
        var step = IsPaused && !_isLeaving ? 0 : Time.Delta;
        if (_delay > 0) _delay -= step;
        else _fade = Math.Clamp(_fade + (_isLeaving ? -step : step) / FadeTime, 0, 1);
        if (_isActive) CountBonus(step);
        else if (_delay <= 0 && (_cooldown -= step) <= 0) HideOffer();
        IsVisible = !_isLeaving || _fade > 0;
        _bubble.ActiveSelf = IsVisible && !IsHidden;
        // Opacity is full after a third of the fade and size after half: at 0.2 the alpha is 0.6.
        // When leaving, the bubble thus stays opaque until the last third.
        _group.Alpha = MathF.Min(1, _fade * 3);
        _group.BlocksTouches = !_isLeaving && !_isActive && _group.Alpha == 1;
        _bubble.Scale = Vector3.One * (_isLeaving ? 1 : 0.5f + 0.5f * Motion.Overshoot.At(MathF.Min(1, _fade * 2)));
    }

    /// <summary>
    /// Leaves _fade alone, so a bubble already on screen changes to the bonus without fading in
    /// again.
    /// </summary>
    void Show(bool isBonus)
    {
        (IsVisible, _isLeaving, _isActive) = (true, false, isBonus);
        _button.Icon = AdLook.Icon;
        _button.Object.ActiveSelf = _button.Interactable = !isBonus;
        _bonus.ActiveSelf = isBonus;
        if (!isBonus) return;
        GameManager.s_incomeCoinRwBonus = Factor;
        // A step of zero writes the time at once and takes nothing off.
        CountBonus(0);
    }

    void CountBonus(float step)
    {
        var left = _doubling.SecondsLeft = MathF.Max(0, _doubling.SecondsLeft - step);
        // The text is rebuilt when the whole second changes; 125 gives 2:05.
        if (TimeLeft.Whole(left) is var seconds && seconds != _shownSeconds) _time.Text = $"{seconds / 60}:{seconds % 60:00}";
        _shownSeconds = seconds;
        if (left > 0) return;
        (GameManager.s_incomeCoinRwBonus, _isActive) = (1, false);
        HideOffer();
    }

    void Completed()
    {
        // The scene may be gone by the time the ad ends, and the reward must still arrive.
        var isThere = Life.Alive(this);
        if (IsCoin)
        {
            // Stored before the check below, so that the next coin bubble to wake finds it even if
            // this one is gone.
            _doubling.SecondsLeft = BonusTime;
            Resolver.Find<IEventBus>()?.Send(
                GameplayEvents.CoinMultiplierActivated,
                new Dictionary<string, string> { ["multiplier"] = $"{Factor}", ["source"] = "run" });
            if (!isThere) return;
            Show(isBonus: true);
            _bonus.PopIn();
            return;
        }
        if (isThere) Goods.Give(Object, (Currency.Gems, Gems));
        else Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Gems, Gems, save: true);
        HideOffer();
    }
}
