/*
 * Builds and runs the star row that RatingScreen and RatingPopup share. Build creates the
 * controls, and StarButton fills _stars in the order of their numbers. A click on a star calls
 * SetRating, which stores Rating, lights the stars and updates the rate button; the owner reads
 * Rating when its rate action runs. Build has to come before ShowsNeverAsk, which uses an object
 * created there.
 */
using System.Numerics;

namespace Spindrift.Engagement;

/// <summary>Five stars to choose from, and a button whose text depends on the choice.</summary>
public sealed class RatingPanel : Component
{
    const int Stars = 5;
    const float StarSize = 138;

    public string rateText = "rating_rate", feedbackText = "rating_help";
    public float inactiveRateAlpha = 0.5f, starPunchScale = 1.25f, starPunchDuration = 0.2f, starPunchDelay = 0.04f;

    readonly List<Star> _stars = [];
    readonly PushButton _rate = new() { IsDisplay = true, TextSize = 76, Breathes = true };
    readonly CanvasGroup _rateGroup = new();
    readonly LocalizedText _rateText = new();
    SceneObject _neverAsk = null!;

    public int Rating { get; private set; }

    public bool ShowsNeverAsk { get => _neverAsk.ActiveSelf; set => _neverAsk.ActiveSelf = value; }

    /// <summary>
    /// Call it once for a panel: a second call would append five more entries to _stars.
    /// </summary>
    public SceneObject Build(Action rate, Action neverAsk, Action close)
    {
        _rate.Clicked = rate;
        _neverAsk = Panels.Link(neverAsk).Key("rating_never").Named("NeverAsk");
        var panel = Panels.Of(new Insets(Panels.Margin, 52, Panels.Margin, 58), spacing: 34,
            Panels.Title().In(Box.Of(720, 114)).Key("stars_title"),
            Fonts.BodyLight(42).Tells(align: TextAlign.Centre).In(Box.Across()).Key("stars_text"),
            new WellFace().In(Box.Across(216), [.. Enumerable.Range(1, Stars).Select(StarButton)]).With(new Row()),
            new SceneObject("Foot", Box.Across(164)) { _rate.In(Box.Of(580, 148)).Named("Rate").With(_rateGroup).With(_rateText) },
            _neverAsk);
        SetRating(0);
        return panel.Closable(close).With(this);
    }

    /// <summary>Sets the number of stars. New ones are animated one after the other.</summary>
    public void SetRating(int value)
    {
        (var previous, Rating) = (Rating, value);
        // Going from 2 to 5 stars animates the indexes 2, 3 and 4 with delays of 0, 0.04 and 0.08
        // seconds. Going from 4 to 2 just turns two stars off.
        foreach (var (i, star) in _stars.Index())
        {
            star.Lit.ActiveSelf = i < value;
            if (i < previous || i >= value) continue;
            // Two running punches would both write the star's scale.
            star.Punch?.Stop();
            star.Punch = Run(Punch(star.Button, starPunchDelay * (i - previous)));
        }
        if (value > previous) Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Gem);
        (_rate.Interactable, _rateGroup.Alpha) = (value > 0, value > 0 ? 1 : inactiveRateAlpha);
        // 1 to 3 stars show the feedback text; 0, 4 and 5 show the rate text.
        _rateText.SetKey(value is > 0 and < RateUsSettings.GOOD_RATING ? feedbackText : rateText);
    }

    protected override void Enable()
    {
        foreach (var (i, star) in _stars.Index())
        {
            // A punch cut short could have left the star enlarged.
            star.Button.Scale = Vector3.One;
            star.Dark.PopIn(delay: 0.1f + 0.05f * i);
        }
    }

    SceneObject StarButton(int number)
    {
        var dark = new Icon(Icons.Star) { Grey = 1, Color = Palette.Mist.Fade(0.45f) }.In(Box.Of(StarSize, StarSize));
        var lit = new SceneObject("Lit", Box.Fill())
        {
            new GlowFace { Color = Palette.Saffron.Fade(0.3f), Blur = 44 }.In(Box.Of(90, 90)),
            new Icon(Icons.Star).In(Box.Of(StarSize, StarSize)),
        };
        var button = new Image { Color = Color.Clear }.In(Box.Of(154, 190), dark, lit).With(new Button(() => SetRating(number)));
        // The index in _stars is number - 1, so star 3 is lit when the value is at least 3.
        _stars.Add(new(button, dark, lit));
        return button.Named($"Star{number}");
    }

    IEnumerator Punch(SceneObject star, float delay)
    {
        star.Scale = Vector3.One;
        if (delay > 0) yield return Wait.RealSeconds(delay);
        for (var t = 0f; t < starPunchDuration; t += Time.UnscaledDelta)
        {
            // The sine rises from 0 to 1 and back, so with the defaults the scale peaks at 1.25
            // after 0.1 seconds.
            star.Scale = new(1 + MathF.Sin(t / starPunchDuration * MathF.PI) * (starPunchScale - 1));
            yield return null;
        }
        star.Scale = Vector3.One;
    }

    sealed record Star(SceneObject Button, SceneObject Dark, SceneObject Lit)
    {
        public Routine? Punch;
    }
}
