using System.Globalization;
using static Spindrift.Tests.Season;

namespace Spindrift.Tests;

public sealed class CalendarTests
{
    [Fact]
    public void A_window_is_on_from_its_start_to_its_end_in_every_cycle()
    {
        using var shop = new TestShop();
        (string Window, string Now, string? End)[] cases =
        [
            (Weekly("3 10:00:00", "3 12:00:00"), "2019-05-09 10:00:01", "2019-05-09 12:00:00"),
            (Weekly("3 10:00:00", "3 12:00:00"), "2019-05-09 12:00:01", null),
            (Weekly("2 10:00:00", "4 12:00:00"), "2019-07-31 09:59:58", null),
            (Weekly("2 10:00:00", "4 12:00:00"), "2019-07-31 10:00:02", "2019-08-02 12:00:00"),
            (Weekly("80 00:00:00", "2 00:00:00"), "2019-07-26 08:00:00", "2019-07-31 00:00:00"),
            (Weekly("80 00:00:00", "2 00:00:00"), "2019-07-30 08:00:00", "2019-07-31 00:00:00"),
            (Weekly("80 00:00:00", "2 00:00:00"), "2019-06-15 08:00:00", null),
            (Weekly("3 12:00:00", "3 10:00:00"), "2019-05-09 13:00:00", "2019-08-01 10:00:00"),
            (Weekly("0 00:00:00", "9 00:00:00") + "," + Weekly("0 00:00:00", "5 00:00:00"), "2019-05-07 08:00:00", "2019-05-15 00:00:00"),
            (Fixed("25.12.", "5.1."), "2020-01-02 08:00:00", "2020-01-05 00:00:00"),
            (Fixed("25.12.", "5.1."), "2020-12-26 08:00:00", "2021-01-05 00:00:00"),
            (Fixed("25.12.", "31.12."), "2020-12-31 08:00:00", null),
            (Fixed("29.2.", "5.3."), "2021-03-02 08:00:00", null),
        ];

        Assert.All(cases, static each =>
        {
            DateTimeProvider.Now = Date(each.Now);
            Manager.Calendar.Read(Block($$"""{ "events": [{{each.Window}}] }"""));
            DateTime? end = Manager.Calendar.GetActiveEvents().TryGetValue("a", out var found) ? found : null;
            Assert.Equal(each.End is null ? null : Date(each.End), end);
        });

        static DateTime Date(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);

        static string Fixed(string start, string end) => $$"""{ "fixed": "a", "start": "{{start}}", "end": "{{end}}" }""";
    }

    [Fact]
    public void A_damaged_calendar_costs_its_broken_entries_and_says_which()
    {
        using var shop = new TestShop();
        Manager.Calendar.Read(Block($$"""
            { "zeroDay": "soon", "weeksInterval": -3, "forceDeactivateEvents": 7, "chain": [{ "name": "restless" }], "events": [
              5, { "name": "blankless", "start": "3" }, { "name": "late", "end": "99999999 00:00:00" },
              { "fixed": "never", "start": "31.2." }, {{Weekly("0 00:00:00", "9999 00:00:00")}} ] }
            """));

        Assert.Equal(["a"], Manager.Calendar.GetActiveEvents().Keys);
        Assert.Empty(Manager.Calendar.ChainInfos);
        foreach (var name in (string[])["restless", "blankless", "late", "never"])
            Assert.Contains(shop.Game.Log, line => line.ToString().Contains("leaves out") && line.ToString().Contains(name));
    }

    static string Weekly(string start, string end) => $$"""{ "name": "a", "start": "{{start}}", "end": "{{end}}" }""";
}
