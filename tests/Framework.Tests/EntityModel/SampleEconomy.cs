namespace Spindrift.Tests;

/// <summary>Some of each class, for the forms in which an economy can be stored.</summary>
static class SampleEconomy
{
    public const string Title = "O'Brien's \"pouch\"\n";

    public static ModelsByType Make() => new()
    {
        [typeof(UDModification)] = new UDModification[]
        {
            new(1, "coins") { model_name = "resource", model_name_id = "gold", field_name = "count", field_delta = 5 },
            new(2, "hour") { model_name = "resource", model_id = 4, field_name = "infinite_until", field_value = 3600 },
        },
        [typeof(ProductModel)] = new[] { new ProductModel(3, "pouch") { title = Title } },
        [typeof(ProductPriceModel)] = new[] { new ProductPriceModel(4, "") { product_id = 3, currency = "USD", price = "0.90" } },
        [typeof(ProductModificationLinkModel)] = new[] { new ProductModificationLinkModel(5, "") { Product = 3, Modification = 1 } },
        [typeof(ProductInGameCurrencyLinkModel)] =
            new[] { new ProductInGameCurrencyLinkModel(6, "cost") { Product = 3, Modification = 2 } },
        [typeof(ResourceModel)] = new[] { new ResourceModel(7, "gold") { DefaultMaxValue = long.MaxValue, DefaultRestorePeriod = 60 } },
    };

    public static List<string> Told(ModelsByType models) =>
    [
        .. from model in models.Values.SelectMany(static list => list.Cast<GEModel>())
           select $"{model.GetType().Name} {model.Id} {(model.HasNameField() ? model.Name : "")} " + model switch
           {
               UDModification m => $"{m.modelType} {m.model_id}/{m.model_name_id} {m.field_name} {m.field_value}/{m.field_delta}",
               ProductModel product => product.title,
               ProductPriceModel price => $"{price.product_id} {price.price} {price.currency}",
               ProductLinkModel link => $"{link.Product} {link.Modification}",
               ResourceModel resource => $"{resource.DefaultMaxValue} {resource.DefaultRestorePeriod}",
               _ => "",
           },
    ];
}

/// <summary>Player data with a field of each kind.</summary>
[GEUserData("id", "name")]
sealed class Bag : GEUserData
{
    readonly GEUDFieldNumeric _count;
    readonly GEUDFieldString _note;

    Bag(int number) : base(new GEModel(number, $"it's {number}"))
    {
        Model.userData = this;
        (_count, _note) = (AddNumber("count", SyncStrategy.Delta), Add(new GEUDFieldString("note", "")));
    }

    public string Told => $"{Model.Name} {_count.Value} {_note.Value} {_note.LastModificationTime}";

    public static List<Bag> Empty(int count) => [.. Enumerable.Range(1, count).Select(static number => new Bag(number))];

    public static List<Bag> Filled(int count)
    {
        var bags = Empty(count);
        foreach (var bag in bags)
        {
            bag._count.Value = long.MaxValue - bag.Model.Id;
            bag._note.SetValue("'quoted'", 1000);
        }
        return bags;
    }
}
