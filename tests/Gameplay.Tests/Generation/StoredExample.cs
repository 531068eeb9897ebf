using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using Spindrift.Gameplay;

namespace Spindrift.Tests;

/// <summary>
/// Rings that were generated once and must come out the same forever, one a line. To store a new example, run its test:
/// it writes the file when there is none, and fails.
/// </summary>
static class StoredExample
{
    public static void Check(string name, IEnumerable<RingModel> rings, [CallerFilePath] string caller = "")
    {
        var file = Path.Combine(Path.GetDirectoryName(caller)!, "Examples", name + ".txt");
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("ar-SA");
        var text = string.Concat(rings.Select(Line));
        CultureInfo.CurrentCulture = culture;
        if (File.Exists(file))
        {
            Assert.Equal(File.ReadAllText(file), text);
            return;
        }
        File.WriteAllText(file, text);
        Assert.Fail($"{file} was missing and has been written: look at it and commit it");
    }

    static string Line(RingModel ring)
    {
        var line = new StringBuilder();
        line.Append(CultureInfo.InvariantCulture, $"hp {ring.hp:R} scale {ring.scale:R} width {ring.lineWidth:R} gap {ring.gapSize:R}");
        line.Append(CultureInfo.InvariantCulture, $" angle {ring.rotation.Z:R} turn {ring.rotateSpeed:R} shrink {ring.decreaseSpeed:R}");
        if (ring.isBomb) line.Append(CultureInfo.InvariantCulture, $" bomb {ring.boomTime:R}");
        if (ring.allowPlaceSpikes) line.Append(" spikes");
        if (ring.isGate) line.Append(" gate");
        if (ring.isClock) line.Append(" clock");
        line.Append(" | ").Append(ring.lineColor.Mode);
        foreach (var key in ring.lineColor.Colors) line.Append(CultureInfo.InvariantCulture, $" {key.Color.ToHex()}@{key.Time:R}");
        return line.Append('\n').ToString();
    }
}
