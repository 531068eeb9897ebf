namespace Spindrift.Dormant;

/// <summary>A picture of the web as a texture, for those who ask for many: the requests come from a pool.</summary>
public sealed class ImageNetworkRequest
{
    public delegate void OnImageLoaded(ImageNetworkRequest request, Texture? texture);

    sealed class Shared
    {
        public readonly SimplePool Pool = new(static () => new ImageNetworkRequest());
    }

    public Texture? texture { get; private set; }

    public static ImageNetworkRequest GetJumper() => (ImageNetworkRequest)Game.Shared<Shared>().Pool.GetObject()!;

    /// <summary>The picture comes in its own size, or not at all.</summary>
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

    /// <summary>Gives the request back, once it has answered.</summary>
    public void onRemove()
    {
        texture = null;
        Game.Shared<Shared>().Pool.ReleaseObject(this);
    }
}
