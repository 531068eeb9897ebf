using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Provides a fixed product to a <see cref="ProductView"/>.</summary>
public sealed class ProductByName : Component, IValueObservable<ProductModel?>
{
    public string productName = "";

    public event Action<ProductModel?>? OnValueChanged { add { } remove { } }

    public ProductModel? Value => field ??= Products.Named(productName);
}
