/*
 * Looks up texts by key: Get may return null, while Format is declared to return text.
 */
namespace Spindrift.Gameplay;

public interface ILocalization
{
    event Action LanguageChanged;

    string? Get(string key);

    string Format(string key, params object[] args);
}
