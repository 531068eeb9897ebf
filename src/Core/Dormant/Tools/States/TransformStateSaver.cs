using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Moves objects to prepared places, which have names.</summary>
public sealed class TransformStateSaver : RememberingStateSaver
{
    public List<SceneObject> items = [];
    public List<State> states = [];

    public int Length => states.Count;

    protected override int Count => Length;

    protected override string NameOf(int index) => states[index].name;

    protected override void ApplyState(int index)
    {
        var places = states[index].states;
        for (var i = 0; i < places.Count; i++) places[i].Place(items[i]);
    }

    public sealed class State
    {
        public string name = "";

        /// <summary>The place of each item, in their order.</summary>
        public List<StateItem> states = [];
    }

    public sealed class StateItem : TransformBaseState;
}
