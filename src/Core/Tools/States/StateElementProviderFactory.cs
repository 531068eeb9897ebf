/*
 * Maps element types to the providers that apply states to them, starting with three built-in
 * entries that Add can extend.
 */
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Knows which provider serves an element, by its exact type.</summary>
public sealed class StateElementProviderFactory
{
    readonly Dictionary<Type, IInternalStateElementProvider> _providers = new()
    {
        [typeof(Box)] = new RectTransformStateProvider(),
        [typeof(SceneObject)] = new TransformStateProvider(),
        [typeof(BoxCollider)] = new BoxCollider2DStateProvider(),
    };

    internal static StateElementProviderFactory Shared => Game.Shared<StateElementProviderFactory>();

    public IInternalStateElementProvider? GetProvider(Type type) => _providers.GetValueOrDefault(type);

    /// <summary>
    /// Throws when the type already has a provider, so a built-in one cannot be replaced this way.
    /// </summary>
    internal void Add(Type type, IInternalStateElementProvider provider) => _providers.Add(type, provider);
}
