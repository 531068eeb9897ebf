namespace Spindrift.Level;

/// <summary>Accepts routines to run on the way into a level and out of it. This game never runs them.</summary>
public interface IGameSceneLoader
{
    void AddLoadingAsyncAction(Func<IEnumerator> action);

    void AddGoBackAction(Func<IEnumerator> action);
}
