/*
 * Applies colour, sprite, material and sorting to two lists of renderers at once. The private
 * sequences filter the lists anew at each use, so later changes to the lists count. Wake records
 * each renderer's layer and order, and the setDefault methods write those records back.
 */
namespace Spindrift.Dormant;

/// <summary>Changes all renderers of a figure together. Missing and destroyed ones are skipped.</summary>
public class SpriteRendererSet : Component
{
    public List<SpriteRenderer?> _spriteRendereres = [];

    /// <summary>Other renderers, such as lines and particles. Only lines have a material.</summary>
    public List<Drawable?> Rendereres = [];

    /// <summary>
    /// Filled only in Wake; a renderer added to the lists later has no entry and is not restored.
    /// </summary>
    readonly Dictionary<Drawable, (SortingLayer Layer, int Order)> _defaults = [];

    IEnumerable<SpriteRenderer> Sprites => _spriteRendereres.Where(Life.Alive)!;

    IEnumerable<LineRenderer> Lines => All.OfType<LineRenderer>();

    IEnumerable<Drawable> All => Rendereres.Where(Life.Alive).Concat(Sprites)!;

    /// <summary>
    /// An empty list throws as soon as this is read. A list that holds only missing sprites passes
    /// and yields nothing, so the minimum is then int.MaxValue and the maximum int.MinValue.
    /// </summary>
    IEnumerable<int> SpriteOrders => _spriteRendereres.Count > 0
        ? Sprites.Select(static sprite => sprite.Order)
        : throw new InvalidOperationException("_spriteRendereres.Count <= 0");

    public void setColor(Color color)
    {
        foreach (var sprite in _spriteRendereres) sprite.Live()?.Color = color;
    }

    public void SetSprite(Sprite sprite)
    {
        foreach (var renderer in Sprites) renderer.Sprite = sprite;
        // Without a texture, the lines keep the one they have.
        if (sprite.Texture is not { } texture) return;
        // An existing block is reused, which preserves its other properties.
        foreach (var line in Lines) (line.Block ??= new PropertyBlock()).Set("_MainTex", texture);
    }

    public void SetMaterial(Material m)
    {
        foreach (var line in Lines) line.Material = m;
    }

    /// <summary>
    /// The first living material among the lines; null if there is none.
    /// </summary>
    public Material? GetMaterial() => Lines.Select(static line => line.Material).FirstOrDefault(Life.Alive);

    /// <summary>Moves all renderers to a sorting layer; an unknown name means the default one.</summary>
    public void setSortingLayer(string sortingLayerName)
    {
        var layer = Enum.TryParse<SortingLayer>(sortingLayerName, out var named) ? named : SortingLayer.Default;
        foreach (var renderer in All) renderer.Sorting = layer;
    }

    public void setDefaultSortingLayer()
    {
        foreach (var (renderer, original) in _defaults) renderer.Sorting = original.Layer;
    }

    public void setDefaultSortingOrders()
    {
        foreach (var (renderer, original) in _defaults) renderer.Order = original.Order;
    }

    public void setOrderInLayer(int orderInLayer)
    {
        foreach (var renderer in All) renderer.Order = orderInLayer;
    }

    public void increaseOrderInLayer(int dOrderInLayer)
    {
        // Relative to the present order, so calls add up: 5 and then 5 again moves a renderer by
        // 10. A renderer should stand in one list only, as one in both is moved twice.
        foreach (var renderer in All) renderer.Order += dOrderInLayer;
    }

    public int calcMinOrderInLayer() => SpriteOrders.Aggregate(int.MaxValue, Math.Min);

    public int calcMaxOrderInLayer() => SpriteOrders.Aggregate(int.MinValue, Math.Max);

    protected override void Wake()
    {
        // TryAdd tolerates a renderer that occurs twice, where Add would throw.
        foreach (var renderer in All) _defaults.TryAdd(renderer, (renderer.Sorting, renderer.Order));
    }
}
