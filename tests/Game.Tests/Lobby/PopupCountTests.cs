namespace Spindrift.Tests;

public class PopupCountTests
{
    [Theory]
    [InlineData(1, 4, true)]
    [InlineData(2, 7, true)]
    [InlineData(3, 7, false)]
    public void Explore(int cohort, int day, bool claims)
    {
        var first = new DateTimeOffset(2026, 3, day, 10, 0, 0, TimeSpan.Zero);
        using var player = new Regular(cohort) { Claims = claims };
        var watch = System.Diagnostics.Stopwatch.StartNew();
        player.Launch(first);
        while (Regular.Runs < 40) player.Run(wins: Regular.Runs < 16 ? Regular.Runs % 3 != 0 : Regular.Runs % 3 == 1);
        var t = watch.Elapsed;
        for (var at = first.AddDays(1).AddHours(8); at < first.AddDays(31); at = at.AddDays(1))
        {
            if (at.DayOfWeek is not (DayOfWeek.Saturday or DayOfWeek.Monday)) continue;
            Regular.PlayModes();
            player.Launch(at);
            for (var i = 0; i < 4; i++) player.Run(wins: i % 2 == 0);
        }
        File.WriteAllText($"/tmp/eco/stays{cohort}{Environment.GetEnvironmentVariable("NORATION")}.txt", $"{t} {watch.Elapsed}\n" + string.Join('\n', player.Stays.Where(s => s.Windows.Count > 0)) + "\n");
    }
}
