namespace Spindrift.Framework;

public static class UITools
{
    /// <summary>Returns a sprite of the whole texture with its pivot at the lower left. The same texture gives the same sprite.</summary>
    public static Sprite? CreateSprite(Texture? texture) => SpriteUtils.CreateSprite(texture, int.MaxValue, int.MaxValue);

    public static void ClearSpriteCache() => SpriteUtils.ClearSpriteCache();

    /// <summary>
    /// Blurs a texture: each pixel becomes the average of the square above and to the right of it, as far as that is inside the texture.
    /// </summary>
    public static Texture BlurTexture(Texture texture, int blurSize)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(blurSize, 1);
        int width = texture.Width, height = texture.Height, row = 4 * width;
        byte[] source = texture.Pixels, blurred = new byte[source.Length];
        var columns = new int[row];         // sums over this row and the relevant ones above it; rows are stored from the top
        for (var y = 0; y < height; y++)
        {
            for (var i = 0; i < row; i++) columns[i] += source[y * row + i] - (y >= blurSize ? source[(y - blurSize) * row + i] : 0);
            for (var channel = 0; channel < 4; channel++)
            {
                var sum = 0L;
                for (var x = width - 1; x >= 0; x--)
                {
                    sum += columns[4 * x + channel] - (width - x > blurSize ? columns[4 * (x + blurSize) + channel] : 0);
                    var count = Math.Min(blurSize, width - x) * Math.Min(blurSize, y + 1);
                    blurred[y * row + 4 * x + channel] = (byte)((sum + count / 2) / count);
                }
            }
        }
        return new Texture(width, height, blurred);
    }

    /// <summary>Captures the current view of the camera that draws the object's layer.</summary>
    public static Texture MakeScreenShot(SceneObject go) => Game.Current.View.Photograph(
        Camera.All.FirstOrDefault(camera => camera.Draws(go.Layer))
        ?? throw new InvalidOperationException($"No camera draws the layer of {go.Name}"));
}
