namespace Spindrift.Lobby;

/// <summary>Small paper strips that fly over a window. They also move while the game is paused.</summary>
static class Paper
{
    static readonly Gradient s_colors = Colors(Palette.Saffron, Palette.Coral, Palette.Rose, Palette.White),
        s_embers = Colors(Palette.SaffronLo, Palette.SaffronHi);

    /// <summary>Strips that sink slowly for as long as the window is open.</summary>
    internal static ParticleSystem Sinking() => Strips(s_colors, gravity: 14);

    /// <summary>Rising embers of the lost ball.</summary>
    internal static ParticleSystem Embers() => Strips(s_embers, gravity: -20);

    /// <summary>A burst of strips that flies up along the object's x axis and falls back.</summary>
    internal static ParticleSystem Cannon() => new()
    {
        Duration = 0.15f, Burst = 70, IsUnscaled = true, StartLifetime = (1.6f, 3.2f), StartSpeed = (700, 2300), StartSize = (9, 15),
        Stretch = 2.2f, Drag = 0.6f, Gravity = 900, StartColor = MinMaxGradient.AnyOf(s_colors), Picture = "",
        Shape = { Radius = 20, Arc = 34 },
    };

    static ParticleSystem Strips(Gradient colors, float gravity) => new()
    {
        Loops = true, PlaysOnStart = true, IsUnscaled = true, Burst = 26, Duration = 4, Rate = 5, StartLifetime = (3, 6),
        StartSpeed = (20, 90), StartSize = (4, 6), Stretch = 3.5f, Gravity = gravity, InWorld = false,
        StartColor = MinMaxGradient.AnyOf(colors), Picture = "", Shape = { Radius = 620 },
    };

    static Gradient Colors(params Color[] colors)
    {
        var gradient = new Gradient();
        var keys = new ColorKey[colors.Length];
        for (var i = 0; i < keys.Length; i++) keys[i] = new ColorKey(colors[i], i / (keys.Length - 1f));
        gradient.SetKeys(keys, [new(1, 0)]);
        return gradient;
    }
}
