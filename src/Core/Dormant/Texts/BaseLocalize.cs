using Spindrift.Core;
using Spindrift.Kit;

namespace Spindrift.Dormant;

/// <summary>
/// Base of everything that shows the text of a key. How the key becomes a text is up to an <see cref="ILocalizationAction"/> on the
/// same object, if there is one.
/// </summary>
public abstract class BaseLocalize : TextOfKey
{
    protected static readonly ILocalizationAction defaultAction = new LocalizationGetAction();

    ILocalizationAction? _localizationAction;

    protected BaseLocalize() =>
        Follows.Event(static show => LanguageService.LanguageChanged += show, static show => LanguageService.LanguageChanged -= show);

    /// <summary>Nothing before the start, when the action beside it is awake too.</summary>
    protected override string? Localize(string key) => _localizationAction?.Localize(key);

    protected override void Start()
    {
        _localizationAction = Object.Get<ILocalizationAction>() ?? defaultAction;
        OnLocalize();
    }
}
