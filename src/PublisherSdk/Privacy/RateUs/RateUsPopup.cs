namespace Spindrift.PublisherSdk;

/// <summary>
/// Asks for a star rating; four or five stars lead on to the store. It opens when its object is activated, and deactivates it again with
/// exactly one of its two events, unless the config has turned it off.
/// </summary>
public class RateUsPopup(RateUsConfig? config = null) : Overlay(order: 80)
{
    const int Stars = 5, MostThatStayHere = 3;

    readonly RateUsConfig _config = config ?? new();
    readonly RateUsStar[] _stars = [.. Enumerable.Range(1, Stars).Select(static index => new RateUsStar(index))];
    readonly PushButton _rateUsButton = new() { IsDisplay = true, TextSize = 72 };
    RateUsPlatformHandler? _platformHandler;
    SceneObject? _closeButton;
    Routine? _leaving;
    int _chosen;

    public event Action? OnRated, OnClose;

    public bool IsEnabled => _config.IsEnabled;

    public void OnRateUsClicked()
    {
        _platformHandler!.RequestReview();
        End(OnRated);
    }

    public virtual void Close() => Object.ActiveSelf = false;

    protected override SceneObject Layout()
    {
        var input = new RateUsInputHandler(_stars);
        input.OnStarHovered += star => Light(star?.Index ?? _chosen);
        input.OnStarSelected += Select;
        _rateUsButton.Clicked = OnRateUsClicked;
        var panel = Panels.Of(new Insets(Panels.Margin, 44, Panels.Margin, 62), spacing: 34,
            Panels.Title().In(Box.Of(700, 114)).Key("stars_title"),
            Fonts.BodyLight(40).Tells(align: TextAlign.Centre).In(Box.Across()).Key("stars_text"),
            new WellFace().In(Box.Across(200), [.. _stars.Select(static star => star.Build())]).With(new Row()).With(input),
            _rateUsButton.In(Box.Of(560, 140)).Key("stars_rate")).Closable(Back);
        _closeButton = panel.Find("Close");
        return panel;
    }

    protected virtual void Setup()
    {
        _platformHandler ??= new RateUsPlatformHandler(_config);
        _rateUsButton.Interactable = false;
        _closeButton!.ActiveSelf = true;
        Light(_chosen = 0);
    }

    protected override void Enable()
    {
        base.Enable();
        Setup();
        if (!IsEnabled) Close();
    }

    protected override void Back()
    {
        if (_chosen == 0) End(OnClose);
    }

    void Light(int count)
    {
        foreach (var star in _stars) star.IsLit = star.Index <= count;
    }

    /// <summary>Chooses a star. The player may change the choice until the popup closes.</summary>
    void Select(RateUsStar star)
    {
        Light(_chosen = star.Index);
        _rateUsButton.Interactable = true;
        _closeButton!.ActiveSelf = false;
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Gem);
        _leaving?.Stop();
        _leaving = PlinthCoroutinesUtility.StartCoroutineWithDelay(
            this, _config.HideDelay, _chosen > MostThatStayHere ? OnRateUsClicked : () => End(OnRated));
    }

    void End(Action? how)
    {
        Close();
        Events.Tell(how);
    }
}
