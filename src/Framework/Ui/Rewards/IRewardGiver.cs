namespace Spindrift.Framework;

/// <summary>Shows the contents of a product, grants it, then calls back. If the product does not exist, it only calls back.</summary>
public interface IRewardGiver : ISceneComponent
{
    void Give(string productName, Action? callback);

    void Give(ProductModel? product, Action? callback);

    IEnumerator GiveAsync(string productName);

    IEnumerator GiveAsync(ProductModel? product);
}
