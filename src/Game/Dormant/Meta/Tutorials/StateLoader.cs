namespace Spindrift.Dormant;

/// <summary>Adds a state of a scene object to a parent, and removes it again.</summary>
public sealed class StateLoader : Singleton<StateLoader>
{
    /// <summary>Creates a state. Its position is relative to the parent.</summary>
    public SceneObject InstantiateState(Func<SceneObject> blueprint, SceneObject parent)
    {
        var state = blueprint();
        parent.Add(state);
        return state;
    }

    public void DestroyAndUnload(SceneObject state) => state.Destroy();
}
