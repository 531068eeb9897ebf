namespace Spindrift.Dormant;

/// <summary>Keeps a picture that screens use as background, such as a blurred photograph of the previous scene.</summary>
public sealed class ImmortalUI : Component
{
    /// <summary>Creates the processed texture of a background, as <see cref="UITools.BlurTexture"/> does.</summary>
    public Func<Texture, Texture>? material;

    /// <summary>Link to the default background, a sprite or a texture.</summary>
    public AssetReference defaultBackGroundLink = new();

    Sprite? _cachedDefaultSprite, _background;
    WeakReference<Texture>? _lastTexture;

    public Sprite? DefaultSprite => defaultBackGroundLink.IsEmpty ? null
        : _cachedDefaultSprite = _cachedDefaultSprite.Live() ?? ImageAssetReference.SpriteOf(defaultBackGroundLink.Asset);

    /// <summary>The same as <see cref="ModifiedBackground"/>, since only the processed picture is kept.</summary>
    public Sprite? Background => _background ?? DefaultSprite;

    public Sprite? ModifiedBackground => Background;

    /// <summary>Sets the background from a texture, which is copied onto black. The same texture is not processed again.</summary>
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
