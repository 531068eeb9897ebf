namespace Spindrift.Framework;

/// <summary>Downloads pictures by their address. Each is downloaded only once and then kept in the <see cref="Cache"/>.</summary>
public sealed class PictureLoader
{
    readonly Dictionary<string, Action<Texture?>> _waiting = [];

    public static PictureLoader Instance => Game.Shared<PictureLoader>();

    public PictureCache Cache { get; set; } = new();

    /// <summary>Downloads the file at an address; null on failure.</summary>
    public Action<string, Action<byte[]?>> Fetch { get; init; } = static (url, done) =>
        Download(url, download => done(download.IsSuccess ? download.Bytes : null));

    public static void Download(string url, Action<WebTransfer> done) =>
        new WebTransfer(url) { MostBytes = PictureDecoder.MostBytes }.Send(done);

    /// <summary>
    /// Loads a picture and calls back once, in a later frame; null if there is none. Simultaneous requests share the texture.
    /// </summary>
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
            else Fetch(url, file => Game.Current.MainThread.Work(() => Keep(url, file), made => Answer(url, made)));
        });
    }

    Texture? FromCache(string url)
    {
        if (Cache.Read(url) is not { } file) return null;
        var texture = PictureDecoder.Decode(file);
        if (texture is null) Cache.Delete(url);
        return texture;
    }

    Texture? Keep(string url, byte[]? file)
    {
        var texture = file is null ? null : PictureDecoder.Decode(file);
        if (texture != null) Cache.Write(url, file!);
        return texture;
    }

    void Answer(string url, Texture? texture)
    {
        _waiting.Remove(url, out var waiting);
        Events.Tell(waiting, texture);
    }
}
