using System.Text;

namespace Spindrift.Framework;

/// <summary>Downloads pictures as sprites. No callback is called after the component has been destroyed.</summary>
public sealed class ImageLoader : Component
{
    public void LoadSpriteByUrl(string url, Action<Sprite?> callback, int width, int height) => PictureLoader.Instance.Load(url, texture =>
    {
        if (!IsDestroyed) callback(SpriteUtils.CreateSprite(texture, width, height));
    });

    public static string MD5(string text) =>
        Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static string ConvertStringToHex(string text) => string.Concat(text.Select(static letter => $"{(int)letter:x2}"));
}
