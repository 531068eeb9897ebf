namespace Spindrift.Modes;

/// <summary>The background of a plain widget: black in a coloured frame, with a glow.</summary>
sealed class PlainFace : Drawable
{
    const float LineWidth = 4, GlowBlur = 30;

    public Color Line = DungeonPalette.White;
    public float Radius = 24, GlowAlpha;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var radius = MathF.Min(Radius, area.Height / 2);
        if (GlowAlpha > 0) painter.Shadow(area.Grown(LineWidth * 2), radius, GlowBlur, Paint.Light(Line, GlowAlpha));
        painter.Round(area, radius, DungeonPalette.Black);
        painter.Frame(area, radius, LineWidth, Line);
    }
}
