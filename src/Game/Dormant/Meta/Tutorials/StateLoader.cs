namespace Spindrift.Dormant;

/// <summary>Puts one state of a scene object under a parent, and takes it away again.</summary>
public sealed class StateLoader : Singleton<StateLoader>
{
    /// <summary>Where the template puts it counts from the parent.</summary>
    public SceneObject InstantiateState(Func<SceneObject> blueprint, SceneObject parent)
    {
        var state = blueprint();
        parent.Add(state);
        return state;
    }

    public void DestroyAndUnload(SceneObject state) => state.Destroy();
}
