using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Finds the provider for an element by its exact type. All elements that show the text of a key use the same one.</summary>
public sealed class StateElementProviderFactory
{
    readonly Dictionary<Type, IInternalStateElementProvider> _providers = new()
    {
        [typeof(Box)] = new RectTransformStateProvider(),
        [typeof(Animator)] = new AnimatorStateProvider(),
        [typeof(SceneObject)] = new TransformStateProvider(),
        [typeof(BaseLocalize)] = new LocalizeStateProvider(),
        [typeof(BoxCollider)] = new BoxCollider2DStateProvider(),
    };

    internal static StateElementProviderFactory Shared => Game.Shared<StateElementProviderFactory>();

    public IInternalStateElementProvider? GetProvider(Type type) =>
        _providers.GetValueOrDefault(type) ?? (type.IsSubclassOf(typeof(BaseLocalize)) ? _providers[typeof(BaseLocalize)] : null);

    internal void Add(Type type, IInternalStateElementProvider provider) => _providers.Add(type, provider);
}
