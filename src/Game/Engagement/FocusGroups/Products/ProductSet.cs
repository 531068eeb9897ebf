namespace Spindrift.Engagement;

/// <summary>The products of a test group with prices and contents, read from the server's answer but not yet in the game.</summary>
sealed class ProductSet
{
    readonly List<ProductModel> _products;
    readonly List<UDModification> _modifications;
    readonly List<ProductPriceModel> _prices;
    readonly List<ProductModificationLinkModel> _grants;
    readonly List<ProductInGameCurrencyLinkModel> _costs;

    /// <summary>
    /// Reads the products. Can run on any thread. Throws if there are none or parts are missing: a product without its price would be free.
    /// </summary>
    /// <param name="reader">The result of <see cref="FindReader"/>.</param>
    public ProductSet(JSONNode answer, GEModelJsonModelProviderStrategy reader)
    {
        List<JSONNode> products = [.. answer.Member("products")?.AsArray ?? []];
        List<JSONNode> granted = Items("modifications"), paid = Items("ingamePriceModifications");
        _products = Read<ProductModel>(products, reader);
        _modifications = Read<UDModification>(granted.Concat(paid), new UDModification_Json_ModelProviderStrategy());
        _prices = Read<ProductPriceModel>(Items("productPrices"), reader);
        _grants = Read<ProductModificationLinkModel>(granted.Select(static item => item.Member("product_modification")), reader);
        _costs = Read<ProductInGameCurrencyLinkModel>(paid.Select(static item => item.Member("ingame_price_modification")), reader);

        HashSet<int> productIds = Ids(_products), modificationIds = Ids(_modifications);
        List<ProductLinkModel> links = [.. _grants, .. _costs];
        var isWhole = _products.Count > 0 && productIds.Count == _products.Count
            && Ids(_grants).Count == _grants.Count && Ids(_costs).Count == _costs.Count && Ids(_prices).Count == _prices.Count
            && _modifications.TrueForAll(static change => change.modelType != null)
            && _prices.TrueForAll(price => productIds.Contains(price.product_id))
            && links.TrueForAll(link => productIds.Contains(link.Product) && modificationIds.Contains(link.Modification));
        if (!isWhole) throw new FormatException("The products are none, or do not fit together");

        List<JSONNode> Items(string key) => [.. products.SelectMany(product => product.Member(key)?.Childs ?? [])];
    }

    /// <summary>Creates the reader for the constructor. Main thread only, since it looks up the factory for products.</summary>
    public static GEModelJsonModelProviderStrategy FindReader()
    {
        var reader = new GEModelJsonModelProviderStrategy();
        _ = reader.ModelFactoryProvider;
        return reader;
    }

    public override string ToString() => $"{_products.Count} products, and {_modifications.Count} modifications";

    /// <summary>Replaces the products of the game. Main thread only, so that no frame sees a product without its price.</summary>
    public void Replace(BaseGEModelManager models)
    {
        models.LockModels();
        try
        {
            Renew(_grants);
            Renew(_costs);
            Renew(_prices);
            models.AddOrUpdateModels(typeof(UDModification), _modifications, replace: false);
            models.AddOrUpdateModels(typeof(ProductModel), _products, replace: true);
            models.LinkModels();
        }
        finally
        {
            models.UnlockModels();
        }

        // All old links are removed first. Replacing a link with the same id would change the order of a product's goods.
        void Renew<T>(List<T> links) where T : GEModel, IProductLinkModel
        {
            foreach (var old in models.All<T>()) models.MarkModelForRemoving(old);
            models.AddOrUpdateModels(typeof(T), links, replace: false);
        }
    }

    static HashSet<int> Ids(IEnumerable<GEModel> models) => [.. models.Select(static model => model.Id)];

    static List<T> Read<T>(IEnumerable<JSONNode?> items, GEModelJsonModelProviderStrategy reader)
    {
        JSONArray array = [.. items.Select(static item => item as JSONClass ?? throw Unreadable())];
        return [.. (reader.LoadModels(typeof(T), array, null) ?? throw Unreadable()).Cast<T>()];

        static FormatException Unreadable() => new($"A {typeof(T).Name} cannot be read");
    }
}
