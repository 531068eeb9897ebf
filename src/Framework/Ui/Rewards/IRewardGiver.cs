namespace Spindrift.Framework;

/// <summary>
/// Shows what a product holds, grants it, and then answers. Without such a product it only answers.
/// </summary>
public interface IRewardGiver : ISceneComponent
{
    void Give(string productName, Action? callback);

    void Give(ProductModel? product, Action? callback);

    IEnumerator GiveAsync(string productName);

    IEnumerator GiveAsync(ProductModel? product);
}
