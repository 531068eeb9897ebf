using Spindrift.Core;
using Spindrift.Kit;

namespace Spindrift.Dormant;

/// <summary>
/// Base of components that show the text of a key. An <see cref="ILocalizationAction"/> on the same object can change how the text is made.
/// </summary>
public abstract class BaseLocalize : TextOfKey
{
    protected static readonly ILocalizationAction defaultAction = new LocalizationGetAction();

    ILocalizationAction? _localizationAction;

    protected BaseLocalize() =>
        Follows.Event(static show => LanguageService.LanguageChanged += show, static show => LanguageService.LanguageChanged -= show);

    /// <summary>
    /// The text of a key; null before the component has started, since the action on the same object may not be awake yet.
    /// </summary>
    protected override string? Localize(string key) => _localizationAction?.Localize(key);

    protected override void Start()
    {
        _localizationAction = Object.Get<ILocalizationAction>() ?? defaultAction;
        OnLocalize();
    }
}
