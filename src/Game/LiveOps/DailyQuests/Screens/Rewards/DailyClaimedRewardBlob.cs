/*
 * Presents the login calendar and the panel that opens after a claim. The constructor creates the
 * day views and the closed panel, and Build places the days, the claim button and the countdown.
 * Wake ties Refresh to the manager's state, and Refresh hands each day its state and product. A
 * tap on a day and the claim button both end in OnClaim, which asks the manager first and opens
 * the panel only if the claim succeeds.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>The calendar of seven gifts, and the panel that presents the one just claimed.</summary>
public sealed class DailyClaimedRewardBlob : Component
{
    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    /// <summary>
    /// Index 0 holds day 1, so code that starts from a day number subtracts 1.
    /// </summary>
    readonly LoginCalendarDayView[] _days;
    readonly Label _claimedDay = Fonts.Action(56, Palette.White).Says();
    readonly RewardView _claimedReward = new();
    /// <summary>
    /// Set by Build. Refresh writes to both, so Build has to come first.
    /// </summary>
    SceneObject _claim = null!, _countdown = null!;

    public DailyClaimedRewardBlob()
    {
        _days = [.. Enumerable.Range(1, LoginCalendarState.Days).Select(day => new LoginCalendarDayView(day, OnClaim))];
        ClaimedPanel = new("Claimed", Box.Fill(), active: false) { new CanvasGroup(), new DimFace().In(Box.Fill()) };
        ClaimedPanel.Add(new SceneObject("Content", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight))
        {
            OfferArt.Window("reward_title", Hide,
                _claimedDay.In(Box.Across(66)),
                _claimedReward.Cards(),
                new PushButton { IsDisplay = true, TextSize = 84, Clicked = Hide }.In(Box.Of(440, 150)).Named("Ok").Key("ok")),
        });
    }

    public bool ShowsClaimed => ClaimedPanel.ActiveSelf;

    /// <summary>The panel for a claimed gift. The window places it in front of everything else.</summary>
    internal SceneObject ClaimedPanel { get; }

    /// <summary>
    /// Without a calendar state the cycle counts as standing at day 1.
    /// </summary>
    int CycleDay => _manager.GetLoginCalendarState()?.cycleDay ?? 1;

    /// <summary>
    /// Day and product are read before the claim, so the panel shows the claimed gift even if the
    /// claim moves the cycle on.
    /// </summary>
    public void ClaimToday() => OnClaim(CycleDay, ProductOf(CycleDay));

    public void Hide() => ClaimedPanel.ActiveSelf = false;

    internal SceneObject Build(Box box)
    {
        var calendar = this.In(box);
        // With a row step of 322 and a height of 288, the second row ends at 610, above the button
        // and countdown at 666.
        for (var i = 0; i < _days.Length; i++)
            calendar.Add(_days[i].Build(LoginCalendarDayView.PlaceOf(i, width: 232, stepX: 256, stepY: 322)));
        calendar.Add(_claim = new PushButton { IsDisplay = true, TextSize = 92, Breathes = true, Clicked = ClaimToday }
            .At(210, 666, 580, 152).Named("ClaimDay").Key("claim"));
        // Takes the place of the claim button, which works because Refresh never activates both.
        // The clock follows whole minutes: 185 become 3 hours and "05".
        calendar.Add(_countdown = new("Countdown", Box.At(210, 666, 580, 160))
        {
            Fonts.BodyLight(38).Says().Shrinks(26).At(0, 4, 580, 50).Key("dq_next_gift"),
            DailyQuestExtensions.TimerPill(Box.At(130, 68, 320, 80), 80, Fonts.Number(50).Says().In(Box.Fit()).Shows(
                () => TimeLeft.Whole(_manager.SecondsUntilLoginDay) / 60,
                static minutes => Loc.Format("time_hm", minutes / 60, $"{minutes % 60:00}"))),
        });
        return calendar;
    }

    /// <summary>Lets the days appear one after the other.</summary>
    internal void Deal(float step)
    {
        for (var i = 0; i < _days.Length; i++) _days[i].Object.PopIn(step * i).From(0.88f);
    }

    protected override void Wake() => this.Follow(Refresh).Value(() => _manager.IsLoginCalendarAvailable)
        .Event(_manager, nameof(_manager.OnLoginCalendarStateChanged)).Event(_manager, nameof(_manager.OnConfigChanged));

    void Refresh()
    {
        // With day 4 next, days 1 to 3 are taken, day 4 is ready if a claim is available, and days
        // 5 to 7 lie ahead. A next day of 1 would leave no day taken, hence the separate check for
        // a finished week.
        var (isAvailable, next) = (_manager.IsLoginCalendarAvailable, CycleDay);
        // After the seventh gift, all days stay marked as taken until the next day.
        var isWeekOver = next == 1 && _manager.SecondsUntilLoginDay > 0;
        for (var day = 1; day <= _days.Length; day++)
            _days[day - 1].Refresh(isAvailable && day == next, day < next || isWeekOver, ProductOf(day));
        (_claim.ActiveSelf, _countdown.ActiveSelf) = (isAvailable, !isAvailable && _manager.Config.LoginCalendarEnabled);
    }

    /// <summary>
    /// A day missing from the configuration leads to a lookup with a null name.
    /// </summary>
    ProductModel? ProductOf(int day) => _manager.GetProductByName(_manager.Config.CalendarDay(day)?.ProductName);

    void OnClaim(int dayNumber, ProductModel? product)
    {
        // The gift flies from the day's own tile, also when the claim came from the button below.
        if (!_manager.ClaimLoginCalendar(result => result.FlyFrom(_days[dayNumber - 1].Object))) return;
        (ClaimedPanel.ActiveSelf, _claimedDay.Text, _claimedReward.Value) = (true, Loc.Format("dq_day_n", dayNumber), product);
        // The panel is active and filled by now. Deal comes last because it animates the goods
        // found below the view, which depend on the product set before.
        ClaimedPanel.Get<CanvasGroup>()!.Fade(visible: true).From(0);
        ClaimedPanel.FindBelow("Content")!.PopIn();
        _claimedReward.Deal();
    }
}
