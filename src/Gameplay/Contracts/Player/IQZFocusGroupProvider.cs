/*
 * Exposes a focus group and whether it is loaded; the change event hands listeners the provider
 * itself.
 */
namespace Spindrift.Gameplay;

public interface IQZFocusGroupProvider
{
    bool IsLoaded { get; }

    string FocusGroup { get; }

    event Action<IQZFocusGroupProvider> FocusGroupChanged;
}
