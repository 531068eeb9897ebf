using Spindrift.Shop;

namespace Spindrift.Offers;

/// <summary>Base of the windows of timed offers. A window stays empty until it is given its offer, before its first frame.</summary>
public abstract class TimedOfferPopup : PlinthUIPopup
{
    const int HurrySeconds = 60;
    const float Width = 980;

    /// <summary>Holds the window, a little below the middle to leave room for the lantern.</summary>
    readonly SceneObject _stage = new("Stage", Box.Fill(top: 100));

    /// <summary>A line with the remaining time, red in the last minute.</summary>
    internal static SceneObject TimeLeft(ITimer timer)
    {
        var digits = Fonts.Number(56, Palette.SaffronHi).Says().Shrinks(32);
        digits.Follow(() => digits.Color = IsShort() ? Palette.CoralHi : Palette.SaffronHi).Value(IsShort);
        return new SceneObject("TimeLeft", Box.Across(92))
        {
            WellFace.Pill().In(Box.On(0.5f, 1, 320, 76, y: -30),
                new Icon(Icons.Clock).At(-10, -6, 84, 84),
                digits.In(Box.Fill(left: 78, right: 20)).Countdown(timer, form: TimeForm.Clock)),
        };

        bool IsShort() => timer.TimeToStop <= HurrySeconds;
    }

    /// <param name="lines">Lines from top to bottom. Null ones are left out.</param>
    internal void Present(string titleKey, params IEnumerable<SceneObject?> lines) =>
        _stage.Add(OfferArt.Window(Width, titleKey, onCloseButton, [.. lines.OfType<SceneObject>()]));

    protected sealed override SceneObject Layout() => _stage;
}
