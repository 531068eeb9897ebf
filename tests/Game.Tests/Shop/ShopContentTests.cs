using System.Globalization;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.Tests;

/// <summary>The products of all features, and the store's lists.</summary>
public sealed class ShopContentTests
{
    [Fact]
    public void What_has_a_price_stands_in_one_list_and_on_the_shelf_and_nothing_else_does()
    {
        using var shop = new TestShop();
        var parameters = Resolver.Need<GameParameters>().Data;
        var listed = new[] { "billing_products", "billing_non_consumable_products" }
            .SelectMany(key => Enumerable.Range(0, parameters[key].Count).Select(i => parameters[key].GetString(i, "")));
        var priced = Products.All.Where(Products.IsPricedInMoney).ToList();
        Assert.Equal(priced.Select(static product => product.Name).Order(), listed.Order());
        Assert.All(priced, product =>
        {
            Assert.Null(product.GamePrice());
            Assert.True(shop.Store.GetProductById(product.Name)?.Metadata?.Price > 0, product.Name);
            Assert.NotEqual(product.title, Loc.Get(product.title!));
            if (product.description != "") Assert.NotEqual(product.description, Loc.Get(product.description!));
            Assert.NotNull(GalleryTests.Sheet.Find(product.image!));
        });
    }

    [Fact]
    public void Every_product_that_the_code_names_exists_and_paying_more_never_gives_less_for_the_price()
    {
        using var shop = new TestShop();
        foreach (var value in typeof(ShopProducts).GetFields().Select(static field => field.GetValue(null)))
        {
            var names = value as IReadOnlyList<string> ?? [(string)value!];
            Assert.All(names, static name => Assert.NotNull(Products.Named(name)));
            if (names.Count == 1) continue;
            var packs = names.Select(static name => Products.Named(name)!).Select(static pack => (
                Price: pack.GamePrice()?.Amount ?? decimal.Parse(pack.Price!.price, CultureInfo.InvariantCulture),
                Amount: pack.Amounts().Values.Single())).ToList();
            Assert.All(packs.Zip(packs.Skip(1)), pair => Assert.True(
                pair.Second.Price > pair.First.Price && pair.Second.Amount / pair.Second.Price >= pair.First.Amount / pair.First.Price,
                names[0]));
        }
    }
}
