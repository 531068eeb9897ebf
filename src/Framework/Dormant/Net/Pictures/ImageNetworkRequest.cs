namespace Spindrift.Dormant;

/// <summary>Downloads a picture as a texture. Instances are pooled, for screens that need many.</summary>
public sealed class ImageNetworkRequest
{
    public delegate void OnImageLoaded(ImageNetworkRequest request, Texture? texture);

    sealed class Shared
    {
        public readonly SimplePool Pool = new(static () => new ImageNetworkRequest());
    }

    public Texture? texture { get; private set; }

    public static ImageNetworkRequest GetJumper() => (ImageNetworkRequest)Game.Shared<Shared>().Pool.GetObject()!;

    /// <summary>Downloads a picture in its original size; the texture is null on failure.</summary>
    public void Load(string? url, OnImageLoaded? cb)
    {
        if (url != null)
        {
            PictureLoader.Instance.Load(url, loaded => cb?.Invoke(this, texture = loaded));
            return;
        }
        Log.Warning("url == null!");
        cb?.Invoke(this, null);
    }

    /// <summary>Returns the request to the pool. Call it only after the callback.</summary>
    public void onRemove()
    {
        texture = null;
        Game.Shared<Shared>().Pool.ReleaseObject(this);
    }
}
