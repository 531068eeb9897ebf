/*
 * Moves a list of objects between named arrangements. Each State holds one StateItem per object,
 * and waking or a change of CurrentState copies those of the current state to the items, matched
 * by index.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Puts objects into places that were prepared under names.</summary>
public sealed class TransformStateSaver : Component, IStateSaver
{
    public List<SceneObject> items = [];
    public List<State> states = [];
    public int currentState = -1;

    public int CurrentState
    {
        get => currentState;
        set
        {
            // Setting the same index again does nothing, so an object that was moved meanwhile is
            // not put back.
            if (currentState == value) return;
            currentState = value;
            Apply();
        }
    }

    public int Length => states.Count;

    public string? GetName(int index) => this.IsStateValid(index) ? states[index].name : null;

    protected override void Wake() => Apply();

    void Apply()
    {
        if (!this.IsCurrentStateValid) return;
        var places = states[currentState].states;
        // There must be at least as many items as places. With 3 places and 4 items the fourth
        // object stays as it is.
        for (var i = 0; i < places.Count; i++)
        {
            var (item, place) = (items[i], places[i]);
            item.Position = place.position;
            item.Scale = place.scale;
            item.Rotation = place.rotation;
            item.ActiveSelf = place.enabled;
        }
    }

    public sealed class State
    {
        public string name = "";

        /// <summary>One for each of the items, in their order.</summary>
        public List<StateItem> states = [];
    }

    public sealed class StateItem
    {
        public Vector3 position, scale;
        public Quaternion rotation;
        public bool enabled;
    }
}
