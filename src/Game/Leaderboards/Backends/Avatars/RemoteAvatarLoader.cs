namespace Spindrift.Leaderboards;

/// <summary>Loads players' pictures by address, square or cut to a circle, and keeps them in memory.</summary>
public sealed class RemoteAvatarLoader(AvatarDiskCache diskCache)
{
    const float CircleInsetPixelsFraction = 0.02f;

    readonly Dictionary<string, Sprite> roundCache = [], squareCache = [];
    readonly PictureLoader _pictures = new() { Cache = diskCache, Fetch = Download };

    /// <summary>Calls back once: within the call if the picture is in memory, else in a later frame. Null if there is no picture.</summary>
    public void Load(string? url, Action<Sprite?>? onComplete, bool roundMask = false)
    {
        if (TryGetCached(url, out var sprite, roundMask) || string.IsNullOrEmpty(url)) onComplete?.Invoke(sprite);
        else _pictures.Load(url, picture =>
        {
            var made = picture is null ? null : GetOrCreateSprite(url, picture, roundMask);
            onComplete?.Invoke(made);
        });
    }

    public bool TryGetCached(string? url, out Sprite? sprite, bool roundMask = false)
    {
        if (!CacheFor(roundMask).TryGetValue(url ?? "", out sprite)) return false;
        diskCache.Touch(url!);
        return true;
    }

    /// <summary>Downloads from web addresses and the service's own pictures only, since addresses come from outside.</summary>
    static void Download(string url, Action<byte[]?> done)
    {
        if (Resolver.Find<IGameServicesClient>() is IPictureHost host && host.TryFetch(url, done)) return;
        PictureLoader.Download(url, download =>
        {
            if (!download.IsSuccess) Log.Warning($"[Leaderboard] Avatar download failed ({download.Error}): {url}");
            done(download.IsSuccess ? download.Bytes : null);
        });
    }

    /// <summary>Cuts the middle square out of a picture. A round mask has a soft edge of one pixel.</summary>
    static Sprite CreateSprite(Texture picture, bool roundMask)
    {
        var side = Math.Min(picture.Width, picture.Height);
        var (left, top) = ((picture.Width - side) / 2, (picture.Height - side) / 2);
        var (centre, radius) = ((side - 1) / 2f, (0.5f - CircleInsetPixelsFraction) * side);
        return Sprite.Whole(new Texture(side, side, () =>
        {
            var pixels = new byte[side * side * 4];
            for (var y = 0; y < side; y++)
            {
                var row = pixels.AsSpan(y * side * 4, side * 4);
                picture.Pixels.AsSpan(((top + y) * picture.Width + left) * 4, row.Length).CopyTo(row);
                for (var x = 0; roundMask && x < side; x++)
                {
                    var cover = Math.Max(0, radius - MathF.Sqrt((x - centre) * (x - centre) + (y - centre) * (y - centre)) + 0.5f);
                    if (cover >= 1) continue;
                    foreach (ref var channel in row.Slice(x * 4, 4)) channel = (byte)(channel * cover);
                }
            }
            return pixels;
        }));
    }

    Dictionary<string, Sprite> CacheFor(bool roundMask) => roundMask ? roundCache : squareCache;

    Sprite GetOrCreateSprite(string url, Texture picture, bool roundMask) =>
        CacheFor(roundMask).GetValueOrDefault(url) ?? (CacheFor(roundMask)[url] = CreateSprite(picture, roundMask));
}
