namespace Spindrift.Framework;

/// <summary>Fetches pictures by their web address, each only once: what was downloaded is kept in the <see cref="Cache"/>.</summary>
public sealed class PictureLoader
{
    readonly Dictionary<string, Action<Texture?>> _waiting = [];

    public static PictureLoader Instance => Game.Shared<PictureLoader>();

    public PictureCache Cache { get; set; } = new();

    /// <summary>Answers once, in a later frame; null when there is no picture. Those who wait together share the texture.</summary>
    public void Load(string url, Action<Texture?> done)
    {
        if (!_waiting.TryAdd(url, done))
        {
            _waiting[url] += done;
            return;
        }
        Game.Current.MainThread.Work(() => FromCache(url), kept =>
        {
            if (kept != null) Answer(url, kept);
            else new WebTransfer(url) { MostBytes = PictureDecoder.MostBytes }
                .Send(download => Game.Current.MainThread.Work(() => Keep(download), made => Answer(url, made)));
        });
    }

    Texture? FromCache(string url)
    {
        if (Cache.Read(url) is not { } file) return null;
        var texture = PictureDecoder.Decode(file);
        if (texture is null) Cache.Delete(url);
        return texture;
    }

    Texture? Keep(WebTransfer download)
    {
        var texture = download.IsSuccess ? PictureDecoder.Decode(download.Bytes) : null;
        if (texture != null) Cache.Write(download.Url, download.Bytes);
        return texture;
    }

    void Answer(string url, Texture? texture)
    {
        _waiting.Remove(url, out var waiting);
        Events.Tell(waiting, texture);
    }
}
