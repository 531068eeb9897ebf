using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>A product that never changes, for a <see cref="ProductView"/>.</summary>
public sealed class ProductByName : Component, IValueObservable<ProductModel?>
{
    public string productName = "";

    public event Action<ProductModel?>? OnValueChanged { add { } remove { } }

    public ProductModel? Value => field ??= Products.Named(productName);
}
