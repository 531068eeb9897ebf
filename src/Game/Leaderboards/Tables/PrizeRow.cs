using Spindrift.Shop;

namespace Spindrift.Leaderboards;

/// <summary>Shows the contents of a prize as chips side by side; empty if the economy has no such product.</summary>
sealed class PrizeRow : Component
{
    readonly ResourceViewFactoryMap _chips = ResourceViews.Chips();
    AbstractResourceView[] _shown = [];

    internal ProductModel? Value { get; private set; }

    internal SceneObject Build(Box box, Pack pack, float scale = 1)
    {
        var row = this.In(box).With(new Row { Spacing = 10, Pack = pack });
        row.Scale = new(scale);
        return row;
    }

    internal void Show(string productName)
    {
        var product = Products.Named(productName);
        if (ReferenceEquals(product, Value)) return;
        foreach (var chip in _shown) chip.Object.Destroy();
        _shown = [.. _chips.BuildProductRewardView(Value = product, Object)];
    }
}
