using System.Globalization;

namespace Spindrift.DebugTools;

/// <summary>Changes the game's clock and shows it next to the device's.</summary>
public sealed class DebugToolDateTimeChanger : BaseDebugComponent
{
    /// <summary>The German date format, written out so that no culture has to be loaded.</summary>
    const string DATE_FORMAT = "dd.MM.yyyy HH:mm:ss";

    public readonly Label realTime = Fonts.Number(40, Palette.Mist).Says(), currentTime = Fonts.Number(40).Says();
    public readonly InputField addValue = ToolParts.Field("1");

    public void OnAddMinutesClick() => Add(TimeSpan.SecondsPerMinute);

    public void OnAddHours() => Add(TimeSpan.SecondsPerHour);

    public void OnAddDays() => Add(TimeSpan.SecondsPerDay);

    public void OnResetTimeClick() => DateTimeProvider.Reset();

    protected override SceneObject[] Layout() =>
    [
        Shown("Device", realTime), Shown("Game", currentTime),
        Beside(addValue.Framed("Amount"), Does("+ minutes", OnAddMinutesClick), Does("+ hours", OnAddHours), Does("+ days", OnAddDays)),
        Does("Reset", OnResetTimeClick),
    ];

    protected override void Init() => this.Follow(Show).Value(static () => DateTimeProvider.UtcNow.Ticks / TimeSpan.TicksPerSecond);

    static SceneObject Shown(string name, Label time) => new Row().In(Box.Across(52), Line(ToolParts.Plain(name)), Line(time));

    void Show()
    {
        realTime.Text = Game.Devices.WallClock.GetLocalNow().ToString(DATE_FORMAT, CultureInfo.InvariantCulture);
        currentTime.Text = DateTimeProvider.Now.ToString(DATE_FORMAT, CultureInfo.InvariantCulture);
    }

    /// <summary>Moves the clock. Times are stored as 32-bit seconds since 1970, so dates outside that range are refused.</summary>
    void Add(long unit)
    {
        if (Number(addValue) * unit is not { } seconds) return;
        if ((DateTimeProvider.UtcNow - DateTime.UnixEpoch).TotalSeconds + seconds is < 0 or > int.MaxValue) Say("Date out of range");
        else if (seconds != 0) DateTimeProvider.Now = DateTimeProvider.Now.AddSeconds(seconds);
    }
}
