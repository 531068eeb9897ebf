namespace Spindrift.Level;

/// <summary>Takes routines for the way into a level and out of it. This game accepts them and runs none.</summary>
public interface IGameSceneLoader
{
    void AddLoadingAsyncAction(Func<IEnumerator> action);

    void AddGoBackAction(Func<IEnumerator> action);
}
