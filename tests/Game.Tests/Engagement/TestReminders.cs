/*
 * Starts a game on a clock set to a chosen hour, with HouseNotifications connected as the app's
 * notification service. The constructor returns only once the manager is initialized, so tests can
 * plan at once; they then leave or return with Look and read the schedule with Planned.
 */
using Spindrift.App;
using Spindrift.Engagement;
using Spindrift.Lobby;
using Spindrift.Outside;

namespace Spindrift.Tests;

/// <summary>A lobby on Monday, 2 March, with the house's reminders. Banners and the window's title are noted, not shown.</summary>
sealed class TestReminders : IDisposable
{
    public TestReminders(double hour = 12, IStorage? files = null, string? tapped = null)
    {
        // The hour may exceed 24 to reach later days: 108 is Friday at noon.
        Clock.Begin = new DateTimeOffset(2026, 3, 2, 0, 0, 0, TimeSpan.Zero).AddHours(hour);
        House = new(tapped) { Banner = (_, text) => Banners.Add(text), Headline = text => Headline = text };
        Game = TestGame.Start(new Devices { Storage = files ?? new MemoryStorage(), WallClock = Clock });
        var app = new SpindriftApp { Scene = LobbyContext.Name }.Connect<INotificationService>(House);
        Assert.True(app.BeginAndLoad());
        Until(static () => Manager.Initialized);
        Game.Step(3);
    }

    public static SimpleNotificationManager Manager => Resolver.Need<SimpleNotificationManager>();

    public static LocalNotificationController Controller => Resolver.Need<LocalNotificationController>();

    public TestGame Game { get; }

    public QuietClock Clock { get; } = new();

    public HouseNotifications House { get; }

    public List<string> Banners { get; } = [];

    public string? Headline { get; private set; }

    /// <summary>
    /// Gives null when nothing of that name is planned and throws when there are two, so each use
    /// also checks for doubles.
    /// </summary>
    public PlatformNotification? Planned(string name) => House.Scheduled.SingleOrDefault(each => each.IntentData == name);

    /// <summary>As the program's loop does it.</summary>
    public void Look(bool looks)
    {
        Game.Game.SetFocus(looks);
        House.Beat(looks);
    }

    /// <summary>
    /// Popups may come up at any moment, so they are closed before each check of the condition and
    /// not just once.
    /// </summary>
    public void Until(Func<bool> condition) => Game.Until(() =>
    {
        Uninvited.Close();
        return condition();
    });

    public void Dispose() => Game.Dispose();
}
