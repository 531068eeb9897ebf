using Spindrift.PublisherSdk;

namespace Spindrift.Dormant;

/// <summary>Sets the label on its object to a text from the SDK's own table.</summary>
public sealed class GLXTextLocalizer : TextOfKey
{
    public GLXTextLocalizer() =>
        Follows.Event(static show => Table.OnLanguageChanged += show, static show => Table.OnLanguageChanged -= show);

    static ILocalizationManager Table => Orbisk.ServiceLocator.Resolve<ILocalizationManager>()!;

    protected override string Localize(string key) => Table.Translate(key);
}
