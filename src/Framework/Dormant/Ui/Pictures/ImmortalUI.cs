namespace Spindrift.Dormant;

/// <summary>Keeps one picture for screens to show behind themselves, such as a blurred photograph of the scene before.</summary>
public sealed class ImmortalUI : Component
{
    /// <summary>Makes a new texture of a background, as <see cref="UITools.BlurTexture"/> does.</summary>
    public Func<Texture, Texture>? material;

    /// <summary>To a sprite or a texture.</summary>
    public AssetReference defaultBackGroundLink = new();

    Sprite? _cachedDefaultSprite, _background;
    WeakReference<Texture>? _lastTexture;

    public Sprite? DefaultSprite => defaultBackGroundLink.IsEmpty ? null
        : _cachedDefaultSprite = _cachedDefaultSprite.Live() ?? ImageAssetReference.SpriteOf(defaultBackGroundLink.Asset);

    /// <summary>Only the processed picture is kept, so this is the same as <see cref="ModifiedBackground"/>.</summary>
    public Sprite? Background => _background ?? DefaultSprite;

    public Sprite? ModifiedBackground => Background;

    /// <summary>Keeps a copy of its own, on black; the texture that it has already is not processed again.</summary>
    public ImmortalUI SetBackGround(Texture texture)
    {
        if (_lastTexture != null && _lastTexture.TryGetTarget(out var last) && last == texture) return this;
        ResetBackGround();
        _lastTexture = new(texture);
        var processed = material?.Invoke(texture) ?? texture;
        var pixels = (byte[])processed.Pixels.Clone();
        for (var alpha = 3; alpha < pixels.Length; alpha += 4) pixels[alpha] = byte.MaxValue;
        _background = CreateSprite(new Texture(processed.Width, processed.Height, pixels));
        return this;
    }

    public ImmortalUI ResetBackGround()
    {
        _background?.Texture?.Destroy();
        _background?.Destroy();
        (_background, _lastTexture) = (null, null);
        return this;
    }

    public Sprite? CreateSprite(Texture? texture) => UITools.CreateSprite(texture) ?? DefaultSprite;

    protected override void Wake() => ComponentProvider.RegisterComponent(typeof(ImmortalUI), this);

    protected override void Destroyed() => ResetBackGround();
}
