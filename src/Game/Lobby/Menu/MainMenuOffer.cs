using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>Shows the player's coin multiplier and the packs that raise it. A rise is animated once their popup has closed.</summary>
public sealed class MainMenuOffer : Component
{
    const float GrowDelay = 0.15f, PlatePopScale = 1.18f, PlatePopDuration = 0.25f, CountDuration = 0.75f, TextPeakScale = 1.75f,
        TextSettleDuration = 0.6f, PlateSettleDuration = 0.45f;

    static readonly Color s_flash = Color.Hex("#FFC21A");

    readonly CoinPacks _packs = Resolver.Need<CoinPacks>();
    readonly Label _counter = Fonts.Number(58, Palette.Lamp).Says();
    readonly WellFace _back = WellFace.Pill();
    readonly Color _line;
    readonly SceneObject _x2 = Pack("×2", StoreSpecialType.COIN_X2), _x3 = Pack("×3", StoreSpecialType.COIN_X3);
    Routine? _growth;
    int _shownFactor;

    MainMenuOffer()
    {
        (_shownFactor, _line) = (_packs.Purchased, _back.Line);
        this.Follow(UpdateView).Language().Value(() => _packs.Purchased);
    }

    public string Text => _counter.Text;

    SceneObject Plate => _back.Object;

    internal static SceneObject Build()
    {
        var offer = new MainMenuOffer();
        return new Row { Spacing = 26 }
            .In(Box.Fill(), offer._back.In(Box.Of(256, 100), offer._counter.In(Box.Fill())), offer._x2, offer._x3)
            .Named("Offer").With(offer);
    }

    protected override void Enable() => Rest();

    // Not earlier, as the offer may belong to this scene.
    protected override void Start() => UpdateView();

    protected override void Update()
    {
        if (_growth is null && _shownFactor < _packs.Purchased && Resolver.Find<ICoinPackOffer>() is not { IsShown: true })
            _growth = Run(Grow(_shownFactor, _packs.Purchased));
    }

    protected override void Disable()
    {
        _growth?.Stop();
        Plate.CancelTweens();
        Rest();
    }

    static SceneObject Pack(string text, StoreSpecialType pack) =>
        new PushButton(text, () => Resolver.Need<ICoinPackOffer>().Show(pack)) { Tones = Tones.Buy, TextSize = 48 }
            .In(Box.Of(122, 90)).Named(pack.ToString());

    static float EaseInOutQuad(float t) => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);

    static float EaseOutElastic(float t) => MathF.Pow(2, -10 * t) * MathF.Sin((10 * t - 0.75f) * MathF.Tau / 3) + 1;

    void UpdateView()
    {
        var isOffered = Resolver.Find<ICoinPackOffer>() != null;
        (_x2.ActiveSelf, _x3.ActiveSelf) = (isOffered && !_packs.CoinX2, isOffered && !_packs.CoinX3);
        if (_growth is null) SetCounter(_shownFactor);
    }

    IEnumerator Grow(int from, int to)
    {
        yield return Wait.RealSeconds(GrowDelay);
        Plate.ScaleTo(PlatePopScale, PlatePopDuration).Ease(Ease.BackOut).Unscaled();
        yield return Plate.Count(0, 1, PlatePopDuration, SetFlash).Unscaled();
        yield return Plate.Count(0, 1, CountDuration, t =>
        {
            SetCounter(float.Lerp(from, to, EaseInOutQuad(t)));
            _counter.Object.Scale = new Vector3(float.Lerp(1, TextPeakScale, EaseInOutQuad(t)));
        }).Unscaled();
        _shownFactor = to;
        BarWindowController.Instance?.PlayVFX(Plate);
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);
        Plate.ScaleTo(1, PlateSettleDuration).Ease(Ease.BackOut).Unscaled();
        yield return Plate.Count(0, 1, TextSettleDuration, t =>
        {
            _counter.Object.Scale = new Vector3(float.Lerp(TextPeakScale, 1, EaseOutElastic(t)));
            SetFlash(1 - t * t);
        }).Unscaled();
        Rest();
    }

    void Rest()
    {
        _growth = null;
        Plate.Scale = _counter.Object.Scale = Vector3.One;
        SetFlash(0);
        SetCounter(_shownFactor);
    }

    void SetFlash(float share) =>
        (_counter.Color, _back.Line) = (Color.Mix(Palette.Lamp, s_flash, share), Color.Mix(_line, s_flash, share));

    void SetCounter(float factor) => _counter.Text = string.Create(Numbers.Language, $"<sprite=6> x{factor:0.0}");
}
