using System.Numerics;

namespace Spindrift.Modes;

/// <summary>Pictures shared by the screens of the daily modes.</summary>
static class DailyArt
{
    /// <summary>The picture of a chest, by the look given in a reward.</summary>
    internal static string Chest(string look, bool isOpen = false) =>
        (isOpen ? "open" : "chest") + look switch { "silver" => "Silver", "bronze" => "Bronze", _ => "Gold" };

    /// <summary>Icons with their amounts as one line of text.</summary>
    internal static string Line(IEnumerable<InfiniteTicketReward> goods) =>
        string.Join("   ", goods.Select(static good => $"<sprite name=\"{CurrencyIcons.Of(good.Resource)}\"> {good.Amount}"));

    internal static Label Caption(float size = 32) => Fonts.Label(size, Palette.Foam).Says().Shrinks(20);

    /// <summary>Rings that fill the box around a dark middle, with the ball orbiting.</summary>
    internal static SceneObject Hero(Box box, Component rings, Color accent, params ReadOnlySpan<SceneObject> middle) =>
        new GlowFace { Color = accent.Fade(0.13f), Blur = 90 }.In(box,
            [new Orbit().In(Box.Fill()), rings.In(Box.Fill()), new Orbit { ShowsBall = true }.In(Box.Fill()), .. middle]);

    sealed class Orbit : Drawable
    {
        const float Radius = 0.315f, SecondsAround = 9;

        static readonly (float At, Color Color)[] s_deep =
            [(0, Palette.Abyss2), (0.6f, Palette.Abyss1), (0.9f, Palette.Abyss1.Fade(0.6f)), (1, Palette.Abyss1.Fade(0))],
            s_halo = [(0, Palette.SaffronHi), (0.4f, Palette.SaffronLo.Fade(0.5f)), (1, Palette.SaffronLo.Fade(0))];

        public bool ShowsBall;

        protected override void Draw(Painter painter)
        {
            var area = Object.Box!.Rect;
            if (!ShowsBall)
            {
                painter.Radial(area.Centre, area.Width / 2, s_deep);
                return;
            }
            var (sin, cos) = MathF.SinCos(1.2f - (float)(Time.UnscaledNow % SecondsAround) / SecondsAround * MathF.Tau);
            var at = area.Centre + new Vector2(cos, sin) * area.Width * Radius;
            painter.Radial(at, 60, s_halo);
            painter.Circle(at, 21, new Paint(Palette.White, Palette.Lamp, 0.5f, Palette.SaffronHi));
        }
    }
}
