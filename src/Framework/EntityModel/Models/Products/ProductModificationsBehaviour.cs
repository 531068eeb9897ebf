using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Framework;

/// <summary>Holds what a product grants, and decides how much of it applies at this moment.</summary>
public abstract class ProductModificationsBehaviour
{
    public ProductModel? product { get; private set; }

    /// <summary>Null stands for none.</summary>
    [AllowNull]
    public virtual List<UDModification> Modifications { get; set => field = value ?? []; } = [];

    public virtual bool ApplicableModificationsAvailable => true;

    public abstract List<UDModification> ApplicableModifications { get; }

    public void SetProductModel(ProductModel product) => this.product = product;
}

/// <summary>Grants all, as it stands.</summary>
public class SimpleProductModificationsBehaviour : ProductModificationsBehaviour
{
    public override List<UDModification> ApplicableModifications => Modifications;
}
