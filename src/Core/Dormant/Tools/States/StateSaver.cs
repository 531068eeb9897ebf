using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Changes places, sizes and settings of any elements at once. An element is a component, or an object for its place;
/// <see cref="StateElementProviderFactory"/> knows how a kind of element takes its state.
/// </summary>
public class StateSaver : Component, IStateSaver
{
    /// <summary>Their names.</summary>
    public List<string> states = [];

    /// <summary>What each state says.</summary>
    public List<InternalState> datas = [];
    public List<EngineObject> elements = [];

    /// <summary>Taken when the saver wakes, unless one was chosen before.</summary>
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

    /// <summary>Applies the current state once more.</summary>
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

    /// <summary>For one more kind of element. Throws when the kind has a provider.</summary>
    public static void AddProvider(Type type, IInternalStateElementProvider provider) =>
        StateElementProviderFactory.Shared.Add(type, provider);

    protected override void Wake()
    {
        if (!hasBeenSet) CurrentState = defaultState;
    }

    /// <summary>An object of the user interface is placed by its box.</summary>
    static Type TypeOf(EngineObject element) => element is SceneObject { Box: not null } ? typeof(Box) : element.GetType();

    public sealed class InternalState
    {
        /// <summary>One for each of the elements, in their order.</summary>
        public List<string> jsons = [];
    }
}
