/*
 * Builds the window that the calendars share and switches its foot between the claim button and a
 * countdown. Window has to run before ShowFoot, since it creates the countdown's object. ShowFoot
 * then takes both the remaining time and the choice of foot from the user data, and OnTimeOut lets
 * the subclass react when the next reset is reached.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Base of both calendars: a week of days, and below it the claim button or the time until the next reward.</summary>
public abstract class BonusCalendarPopup : BonusPopup
{
    internal const float Width = 1040, Inner = Width - 2 * Panels.Margin;

    const float CellWidth = 225, Gap = 16;

    readonly NotScriptletTimer bonusTimer = new();
    readonly PushButton activeButton = new() { IsDisplay = true, TextSize = 84, Breathes = true };
    SceneObject inactiveButton = null!;

    protected BonusCalendarPopup()
    {
        bonusTimer.TimeOutEvent += OnTimeOut;
        // Ends the countdown with the popup, so that OnTimeOut does not reach a calendar that is
        // gone.
        hidePopupEventHandler += _ => bonusTimer.EndCount();
    }

    public abstract void OnClaimClicked();

    internal static SceneObject Week(Func<int, Box, SceneObject> cell)
    {
        // The box fits two rows exactly: Height, a space of 2 * Gap and Height again make 2 *
        // (Height + Gap).
        const float Height = LoginCalendarDayView.Height;
        var week = new SceneObject("Week", Box.Of(Inner, 2 * (Height + Gap)));
        for (var day = 0; day < LoginCalendarState.Days; day++)
            week.Add(cell(day, LoginCalendarDayView.PlaceOf(day, CellWidth, CellWidth + Gap, Height + 2 * Gap)));
        return week;
    }

    protected abstract void OnTimeOut(ITimer timer);

    protected SceneObject Window(string titleKey, string hintKey, params SceneObject[] lines)
    {
        activeButton.Clicked = OnClaimClicked;
        inactiveButton = new SceneObject("Tomorrow", Box.Fill(), active: false)
        {
            Fonts.Label(34, Palette.Foam).Says().Shrinks(24).In(Box.FromTop(52)).Key("bonus_next"),
            DailyQuestExtensions.TimerPill(Box.At(110, 62, 360, 88), 88, Fonts.Number(56).Says().In(Box.Fit()).Countdown(bonusTimer)),
        };
        return OfferArt.Window(Width, titleKey, onCloseButton,
        [
            Fonts.Body(42, Palette.Foam).Says().Shrinks(26).In(Box.Across(56)).Key(hintKey),
            .. lines,
            new("Foot", Box.Of(580, 152)) { activeButton.In(Box.Fill()).Named("Claim").Key("claim"), inactiveButton },
        ]);
    }

    /// <summary>Shows the claim button if a reward waits, otherwise the countdown, which runs in both cases.</summary>
    protected void ShowFoot(BonusUserData userData)
    {
        // Hiding has already ended the timer, and a late call would start it again with nothing
        // left to stop it.
        if (IsClosed) return;
        // Rounded up, so that 59.2 seconds count as 60 and the timer does not end before the
        // reset, when IsAvailable would still be false.
        bonusTimer.BeginCount((float)Math.Ceiling(DateTimeProvider.Until(userData.FutureNextDateTime).TotalSeconds));
        inactiveButton.ActiveSelf = !(activeButton.Object.ActiveSelf = userData.IsAvailable);
    }
}
