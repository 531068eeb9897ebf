/*
 * Draws one calendar day and switches it between its states. The calendar calls Build once to
 * assemble the frame, then Refresh whenever the state may have changed; a tap runs Claim, which
 * passes day and reward back through onClaim. The frame pulses while the day is ready, and Enable
 * and Disable restart and stop that pulse with the view.
 */
namespace Spindrift.LiveOps;

/// <summary>A day of the calendar: future, ready or taken. Only a ready day can be tapped.</summary>
public sealed class LoginCalendarDayView(int dayNumber, Action<int, ProductModel?> onClaim) : Component
{
    internal const float Height = 288;

    /// <summary>
    /// Index 4 starts the second row. With a width of 232 and a step of 256, index 6 stands at x
    /// 512 and is 488 wide, so both rows end at 1000.
    /// </summary>
    const int Columns = 4;
    const float ReadyPulseScale = 1.05f, ReadyPulseDuration = 0.6f, Radius = 36;

    internal static readonly Paint Sea = new(Color.Hex("#22697A"), Color.Hex("#0F3443"));

    static readonly Paint s_lantern = new(Color.Hex("#FFCB57"), Color.Hex("#E8892A"), 0.7f, Color.Hex("#B95A14"));

    readonly TileFace _tile = new() { Radius = Radius, Foot = 12, FrameWidth = 6 };
    readonly WellFace _flat = new() { Radius = Radius, Darkness = 0.5f, Line = Palette.Foam.Fade(0.14f) };
    readonly Label _day = Fonts.Label(34).Says().Shrinks(24);
    readonly RewardView _reward = new();
    readonly CanvasGroup _goods = new();
    readonly Button _button = new();
    readonly SceneObject _frame = new("Frame", Box.Fill()),
        _check = new Icon(Icons.Check) { Color = Palette.MintHi }.In(Box.Of(124, 124));

    public bool IsReady { get; private set; }

    public bool IsClaimed { get; private set; }

    public void Refresh(bool isReady, bool isClaimed, ProductModel? reward)
    {
        // Both comparisons need the old state, so they stand before the assignment below. The
        // check pops in when a ready day becomes taken, but not when a day is already taken at its
        // first Refresh.
        if (isClaimed && IsReady) _check.PopIn().From(2);
        // While the view is off no pulse starts here; Enable catches up on it.
        if (isReady != IsReady) _frame.Pulse(isReady && IsOn, ReadyPulseScale, ReadyPulseDuration);
        (IsReady, IsClaimed, _reward.Value) = (isReady, isClaimed, reward);
        (_tile.Object.ActiveSelf, _button.Object.ActiveSelf, _goods.Alpha) = (!isClaimed, isReady, isClaimed ? 0.38f : 1);
        // The flat face replaces the raised tile, which is active just while the day is not taken.
        _flat.Object.ActiveSelf = _check.ActiveSelf = isClaimed;
        (_tile.Paint, _tile.Frame, _tile.Glow) =
            isReady ? (s_lantern, Palette.Lamp, Palette.SaffronLo.Fade(0.6f)) : (Sea, Color.Clear, Color.Clear);
        _day.Color = isReady ? Palette.Ink : isClaimed ? Palette.Mist : Palette.Foam;
    }

    /// <summary>
    /// Passes the product from the last Refresh, null if there was none.
    /// </summary>
    public void Claim() => onClaim(dayNumber, _reward.Value);

    /// <summary>The position of a day in a week of two rows, whose last day takes two places.</summary>
    /// <param name="day">The index of the day, from 0.</param>
    internal static Box PlaceOf(int day, float width, float stepX, float stepY) => Box.At(
        day % Columns * stepX, day / Columns * stepY, day == LoginCalendarState.Days - 1 ? width + stepX : width, Height);

    /// <summary>
    /// The contents hang on the frame, not directly on this object. The pulse thus acts on the
    /// frame, while the calendar's Deal animates the view's own object.
    /// </summary>
    internal SceneObject Build(Box box)
    {
        (_button.Clicked, _button.Face) = (Claim, _frame);
        _frame.Add([
            _tile.In(Box.Fill()), _flat.In(Box.Fill()), _day.In(Box.FromTop(76)).Key("dq_day_n", dayNumber),
            _reward.Stacks(Box.Fill(top: 74, bottom: 26)).With(_goods), _check, _button.In(Box.Fill()).Named($"Day{dayNumber}"),
        ]);
        return this.In(box, _frame);
    }

    protected override void Enable() => _frame.Pulse(IsReady, ReadyPulseScale, ReadyPulseDuration);

    protected override void Disable() => _frame.CancelTweens();
}
