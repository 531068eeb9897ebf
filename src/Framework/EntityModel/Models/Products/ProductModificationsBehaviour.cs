using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Framework;

/// <summary>Holds the modifications of a product, and decides which of them apply at the moment.</summary>
public abstract class ProductModificationsBehaviour
{
    public ProductModel? product { get; private set; }

    /// <summary>The product's modifications. Null is stored as an empty list.</summary>
    [AllowNull]
    public virtual List<UDModification> Modifications { get; set => field = value ?? []; } = [];

    public virtual bool ApplicableModificationsAvailable => true;

    public abstract List<UDModification> ApplicableModifications { get; }

    public void SetProductModel(ProductModel product) => this.product = product;
}

/// <summary>Grants all modifications unchanged.</summary>
public class SimpleProductModificationsBehaviour : ProductModificationsBehaviour
{
    public override List<UDModification> ApplicableModifications => Modifications;
}
