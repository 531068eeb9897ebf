using Spindrift.PlayerData;

namespace Spindrift.Shop;

/// <summary>Tiles that sell a product and show its contents.</summary>
static class PackTiles
{
    /// <summary>Positions of the icons in a heap, by their number. Those in front come last.</summary>
    static readonly (float X, float Y)[][] s_heaps =
    [
        [(0, 0)],
        [(-34, -2), (34, 4)],
        [(-64, -4), (64, -4), (0, 4)],
        [(-84, -6), (84, -6), (-32, 4), (32, 4)],
        [(-46, 18), (46, 18), (-90, -10), (90, -10), (0, -4)],
        [(-66, 20), (66, 20), (0, 28), (-96, -12), (96, -12), (0, -8)],
    ];

    internal static SceneObject Gems(string? placement) => Shelf(ShopProducts.GemPacks, placement, popular: 2, best: 5);

    /// <summary>Packs of one resource, smallest first, three in a row. Packs unknown to the economy are left out.</summary>
    internal static SceneObject Shelf(IReadOnlyList<string> packs, string? placement, int popular = -1, int best = -1)
    {
        var shelf = new Grid { Columns = 3, Cell = new(0, 296), Spacing = new(22, 50) }.In(Box.Across());
        for (var i = 0; i < packs.Count; i++)
        {
            if (Products.Named(packs[i])?.Amounts().FirstOrDefault() is not { Key: { } code, Value: var amount }) continue;
            var tile = new TileFace().In(Box.Fill(),
                Heap(CurrencyIcons.Of(code), i + 1, 92, Box.On(0.5f, 1, 0, 0, y: -70)),
                Fonts.Number(64, Palette.White).Lifted().Says($"{amount}").In(Box.Fill(top: 116, bottom: 110)),
                new PushButton { TextSize = 46 }.In(Box.Fill(24, 192, 24, 22))
                    .With(new PurchaseButton { ProductName = packs[i], Placement = placement }));
            if (i == popular || i == best) tile.Add(Tag(i == best ? "store_best" : "store_popular"));
            shelf.Add(tile.Named(packs[i]));
        }
        return shelf;
    }

    internal static SceneObject StarterKit(string? placement) =>
        Bundle(new PurchaseButton { ProductName = ShopProducts.StarterKit, Placement = placement }, OfferArt.Azure, Icons.ChestRare,
            Fonts.Display(50, Palette.White).Lifted().Says().Shrinks(28).In(Box.Fill()).Key("product_starter_kit"));

    /// <summary>A wide tile for a product with several items: a picture, a line for each item, and the price.</summary>
    /// <param name="abovePrice">Content for the space above the button.</param>
    internal static SceneObject Bundle(PurchaseButton sale, Paint paint, string picture, SceneObject abovePrice, PushButton? button = null)
    {
        var goods = sale.Product?.Amounts().Where(static good => good.Value > 0) ?? [];
        return new TileFace { Paint = paint, IsSideways = true }.In(Box.Across(308),
            OfferArt.Rays(0.16f, 0.46f),
            new Icon(picture).In(Box.On(0.16f, 0.46f, 190, 190)),
            new Column { Spacing = 14 }.In(Box.On(0.31f, 0.5f, 230, 280, x: 115), [.. goods.Select(Line)]),
            new SceneObject("AbovePrice", Box.On(1, 1, 310, 84, x: -182, y: -78)) { abovePrice },
            (button ?? new PushButton { TextSize = 64 }).In(Box.On(1, 0, 290, 124, x: -182, y: 102)).With(sale)).Named(sale.ProductName);

        static SceneObject Line(KeyValuePair<string, int> good) => new Row { Spacing = 14, Pack = Pack.Start }.In(Box.Across(66),
            new Icon(CurrencyIcons.Of(good.Key)).In(Box.Of(62, 62)),
            Fonts.Number(54, Palette.White).Lifted().Says($"+{good.Value}").In(Box.Fit()));
    }

    /// <summary>A heap of icons in the middle of a box.</summary>
    internal static SceneObject Heap(string icon, int count, float size, Box box)
    {
        var heap = new SceneObject("Heap", box);
        foreach (var (x, y) in s_heaps[Math.Clamp(count, 1, s_heaps.Length) - 1])
        {
            var piece = new Icon(icon).In(Box.On(0.5f, 0.5f, size, size, x * size / 110, y * size / 110));
            piece.Angle = -x / 6;
            heap.Add(piece);
        }
        return heap;
    }

    internal static SceneObject Tag(string key) => OfferArt.Tag(Box.On(1, 1, 188, 46, x: -80, y: -2), angle: -6,
        Fonts.Display(32).OnCoral().Says().Shrinks().In(Box.Fill(left: 10, right: 10)).Key(key));
}
