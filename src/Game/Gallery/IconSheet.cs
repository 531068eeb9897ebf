namespace Spindrift.Gallery;

/// <summary>Every sprite of the icon sheet, in full size and small.</summary>
static class IconSheet
{
    internal static SceneObject Build() => new("Icons", Box.Fill()) { new Canvas(), new Sample() };

    sealed class Sample : Drawable
    {
        const int Columns = 9;

        protected override void Draw(Painter painter)
        {
            var area = Object.Box!.Rect;
            painter.Fill(area, Color.Hex("#0B2A37"));
            var i = 0;
            foreach (var sprite in Sheet.Current.Sprites.Values)
            {
                float x = area.X + 14 + i % Columns * 118, y = area.Top - 120 - i / Columns * 180;
                painter.Picture(sprite, new Rect(x, y, 108, 108 * sprite.Size.Y / sprite.Size.X), ~0u);
                painter.Picture(sprite, new Rect(x + 30, y - 50, 40, 40 * sprite.Size.Y / sprite.Size.X), ~0u);
                i++;
            }
        }
    }
}
