using System.Globalization;
using Spindrift.Core;

namespace Spindrift;

/// <summary>The options of the command line.</summary>
sealed record Options
{
    public string? Scene { get; private set; }

    public double? Seconds { get; private set; }

    /// <summary>Ends the game, and says so on the standard output: "shown" with its first picture, "loaded" when it takes a touch.</summary>
    public string? Until { get; private set; }

    public string? Shot { get; private set; }

    public int Width { get; private set; }

    public int Height { get; private set; }

    public int? Seed { get; private set; }

    /// <summary>Replaces the mode of the build.</summary>
    public DebugModel.Settings? Mode { get; private set; }

    /// <summary>Plays against the studio's server, with this limit for downloads in KB per second; 0 for no limit.</summary>
    public int? Server { get; private set; }

    /// <summary>The link that opened the game. An invalid one is ignored.</summary>
    public string? Link { get; private set; }

    /// <summary>The notification that opened the game.</summary>
    public string? Notification { get; private set; }

    /// <summary>
    /// Whether nothing is kept of this start. A screenshot shows the game as a new player sees it, and a chosen scene must not change the
    /// player's save.
    /// </summary>
    public bool IsThrownAway => Shot != null || Scene != null;

    public static void PrintHelp()
    {
        using var help = typeof(Options).Assembly.GetManifestResourceStream("help.txt")!;
        help.CopyTo(Console.OpenStandardOutput());
    }

    /// <summary>Reads the options. If it returns false, <paramref name="fault"/> holds the reason in one line.</summary>
    public static bool TryRead(string[] arguments, out Options options, out string fault)
    {
        options = new Options();
        for (var i = 0; i < arguments.Length; i += 2)
        {
            var value = i + 1 < arguments.Length ? arguments[i + 1] : "";
            var isBare = arguments[i] == "--server" && (value == "" || value.StartsWith("--", StringComparison.Ordinal));
            fault = options.Take(arguments[i], isBare ? "0" : value);
            if (isBare) i--;
            if (fault != "") return false;
        }
        fault = "";
        return true;
    }

    string Take(string name, string value)
    {
        switch (name)
        {
            case "--scene":
                Scene = value;
                return value != "" ? "" : "--scene needs a name";
            case "--seconds":
                Seconds = double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) ? seconds : -1;
                return Seconds is > 0 and <= 1e6 ? "" : $"--seconds needs a number above 0, not \"{value}\"";
            case "--until":
                Until = value;
                return value is "shown" or "loaded" ? "" : $"--until knows only \"shown\" and \"loaded\", not \"{value}\"";
            case "--shot":
                Shot = value;
                var isPicture = value.EndsWith(".png", StringComparison.OrdinalIgnoreCase);
                return isPicture ? "" : $"--shot needs the name of a .png file, not \"{value}\"";
            case "--size":
                return ReadSize(value) ? "" : $"--size needs width and height in pixels, such as 540x960, not \"{value}\"";
            case "--seed":
                Seed = int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var seed) ? seed : null;
                return Seed != null ? "" : $"--seed needs a whole number, not \"{value}\"";
            case "--mode":
                var modes = Enum.GetNames<DebugModel.Settings>();
                Mode = modes.Contains(value) ? Enum.Parse<DebugModel.Settings>(value) : null;
                return Mode != null ? "" : $"--mode needs one of {string.Join(", ", modes)}, not \"{value}\"";
            case "--server":
                Server = int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var speed) ? speed : null;
                return Server != null ? "" : $"--server takes a whole number of KB a second, not \"{value}\"";
            case "--link":
                Link = value;
                return value != "" ? "" : "--link needs an address, such as spindrift://shop";
            case "--notification":
                Notification = value;
                return value != "" ? "" : "--notification needs the name of a reminder, such as daily_progress";
            default:
                return $"unknown option \"{name}\"; --help lists them all";
        }
    }

    bool ReadSize(string text)
    {
        var sides = text.Split('x', 'X');
        if (sides.Length != 2 || !ReadSide(sides[0], out var width) || !ReadSide(sides[1], out var height)) return false;
        (Width, Height) = (width, height);
        return true;
    }

    static bool ReadSide(string text, out int side) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out side) && side is >= 1 and <= 8192;
}
