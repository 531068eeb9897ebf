using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Puts objects into places that were prepared under names.</summary>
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

        /// <summary>One for each of the items, in their order.</summary>
        public List<StateItem> states = [];
    }

    public sealed class StateItem : TransformBaseState;
}
