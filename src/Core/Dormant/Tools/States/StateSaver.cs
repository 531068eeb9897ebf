using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Changes places, sizes and settings of several elements at once. An element is a component, or an
/// object to be placed; <see cref="StateElementProviderFactory"/> knows how each kind takes its state.
/// </summary>
public class StateSaver : Component, IStateSaver
{
    /// <summary>The names of the states.</summary>
    public List<string> states = [];

    /// <summary>The contents of the states, in the order of their names.</summary>
    public List<InternalState> datas = [];
    public List<EngineObject> elements = [];

    /// <summary>The state that is applied when the saver wakes, unless one was chosen before.</summary>
    public int defaultState = -1;
    public int currentState = -1;
    public bool hasBeenSet;

    public int CurrentState
    {
        get => currentState;
        set
        {
            if (hasBeenSet && currentState == value) return;
            currentState = value;
            hasBeenSet = true;
            SetCurrentState();
        }
    }

    public int Length => states.Count;

    public string? GetName(int index) => this.IsStateValid(index) ? states[index] : null;

    /// <summary>Applies the current state again.</summary>
    public void SetCurrentState()
    {
        if (!this.IsCurrentStateValid) return;
        var texts = datas[currentState].jsons;
        for (var i = 0; i < elements.Count; i++)
        {
            var element = elements[i];
            if (Life.Alive(element)) StateElementProviderFactory.Shared.GetProvider(TypeOf(element))?.Apply(element, texts[i]);
        }
    }

    /// <summary>Adds a provider for another type of element. Throws when there is one already.</summary>
    public static void AddProvider(Type type, IInternalStateElementProvider provider) =>
        StateElementProviderFactory.Shared.Add(type, provider);

    protected override void Wake()
    {
        if (!hasBeenSet) CurrentState = defaultState;
    }

    /// <summary>The type by which an element's provider is found. An object of the user interface is placed by its box.</summary>
    static Type TypeOf(EngineObject element) => element is SceneObject { Box: not null } ? typeof(Box) : element.GetType();

    public sealed class InternalState
    {
        /// <summary>The state of each element, in their order.</summary>
        public List<string> jsons = [];
    }
}
