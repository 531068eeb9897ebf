/*
 * Shows the day's points, held back by those still flying towards the bar. Refresh reads the day
 * from the manager, binds the chests and sets the bar; AnimatePointsGain raises the number in
 * flight, and each arriving icon lowers it by one and updates the bar and chests again. A
 * different day, or disabling the bar, ends the flights, so their points count at once.
 */
using System.Numerics;

namespace Spindrift.LiveOps;

/// <summary>
/// The bar of the day's points with its chests, and the time left. Newly claimed points count once their animation has reached the bar.
/// </summary>
public sealed class PointsBar : Component
{
    /// <summary>Seconds of each flight, and between the first start and the last: all points have arrived within half a second.</summary>
    const float PointsFlyDuration = 0.35f, PointsFlySpread = 0.15f;

    const float PointsBounceScale = 1.04f, PointsBounceDuration = 0.35f;
    const float Width = 880, Height = 48;

    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    readonly BarFace _bar = new();
    readonly Label _label = Fonts.Number(72, Palette.White).Lifted().Says(align: TextAlign.Left);
    /// <summary>
    /// Kept in order of the thresholds' fractions: the chest at an index shows the threshold at
    /// that index.
    /// </summary>
    readonly List<ChestView> _chests = [];
    readonly SceneObject _track = new("Chests", Box.At(40, 186, Width, Height)), _flights = new("Points", Box.Fill());
    DailyQuestDayState? _day;
    int _inFlight;

    /// <summary>
    /// With 50 points claimed and 20 in flight, the bar shows 30.
    /// </summary>
    public int ShownPoints => Math.Max(0, (_day?.claimedDailyPoints ?? 0) - _inFlight);

    /// <summary>Animates points that the manager has just added: they fly to the bar one by one.</summary>
    public void AnimatePointsGain(SceneObject origin, int amount)
    {
        // While the bar is off nothing is held back, so the points count without a flight.
        if (!IsOn || amount < 1) return;
        _inFlight += amount;
        var from = FlightLayer.PlaceOf(origin, _flights);
        // For 5 points the flights start at 0, 0.03, 0.06, 0.09 and 0.12 seconds, and the last
        // arrives at 0.47.
        for (var i = 0; i < amount; i++) _flights.Later(PointsFlySpread * i / amount, () => Fly(from)).Unscaled();
    }

    internal SceneObject Build(Box box) => new WellFace { Radius = 40 }.In(box,
        new Icon(DailyQuestExtensions.PointIcon).At(32, 22, 88, 88),
        _label.At(136, 24, 480, 88),
        DailyQuestExtensions.TimerPill(Box.At(746, 36, 222, 58), 58,
            new TickingClock(Fonts.Number(36), static () => NextReset.Midnight.SecondsLeft).Build(Box.Fit())),
        _bar.At(40, 186, Width, Height),
        _track,
        _flights).With(this);

    protected override void Wake() => this.Follow(Refresh).Language()
        .Event(_manager, nameof(_manager.OnDayStateChanged)).Event(_manager, nameof(_manager.OnConfigChanged));

    protected override void Disable() => EndFlights();

    void Refresh()
    {
        var day = _manager.GetCurrentDayState();
        // Flights of the former day must end before its successor is stored, or their number would
        // be taken off the new day's points.
        if (day != _day) EndFlights();
        _day = day;
        BindChests();
        UpdateThresholdProgress();
    }

    void BindChests()
    {
        var thresholds = _manager.Config.Thresholds.OrderBy(static chest => chest.Fraction).ToList();
        // Chests are only ever added. When the config has fewer thresholds, the surplus ones are
        // hidden and can be used again later.
        while (_chests.Count < thresholds.Count)
        {
            _chests.Add(new ChestView());
            _track.Add(_chests[^1].Build());
        }
        for (var i = 0; i < _chests.Count; i++)
            if (_chests[i].Object.ActiveSelf = i < thresholds.Count) _chests[i].Bind(thresholds[i], ShownPoints);
    }

    void UpdateThresholdProgress()
    {
        // Without a day or a positive total, the bar is empty and the label shows zero of zero,
        // which also avoids a division by zero.
        var total = Math.Max(0, _day?.totalDailyPoints ?? 0);
        var points = total > 0 ? ShownPoints : 0;
        (_bar.Value, _label.Text) = (total > 0 ? (float)points / total : 0, Loc.Format("dq_points_progress", points, total));
    }

    void Fly(Vector3 from)
    {
        var icon = new Icon(DailyQuestExtensions.PointIcon).In(Box.Of(64, 64));
        _flights.Add(icon);
        var bar = _bar.Object.Box!.OnScreen;
        // Aims at the end of the filled part as it is when this icon starts, limited to the bar's
        // right edge.
        var head = new Vector3(bar.X + bar.Width * Math.Min(1, _bar.Value), bar.Centre.Y, 0);
        icon.WorldPosition = from;
        icon.MoveTo(head, PointsFlyDuration, inWorld: true).Ease(Ease.SineInOut).Unscaled().Then(() => OnPointIconArrived(icon));
    }

    void OnPointIconArrived(SceneObject icon)
    {
        icon.Destroy();
        // Must come first, since the chests and the label below read ShownPoints.
        _inFlight--;
        BindChests();
        UpdateThresholdProgress();
        Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Coin);
        // Icons can land during a bounce, so the old one is stopped and the new one starts from
        // normal size.
        _bar.Object.CancelTweens();
        _bar.Object.ScaleTo(PointsBounceScale, PointsBounceDuration).From(1).Ease(Ease.BackOut).PingPong(1).Unscaled();
    }

    void EndFlights()
    {
        _inFlight = 0;
        // Drops the starts still waiting on this object; the loop then removes the icons already
        // flying. An arrival after the reset would push the count below zero.
        _flights.CancelTweens();
        foreach (var icon in _flights.AllBelow<Icon>(inactive: true))
        {
            icon.Object.CancelTweens();
            icon.Object.Destroy();
        }
    }
}
