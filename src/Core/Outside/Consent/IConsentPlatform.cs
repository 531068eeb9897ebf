namespace Spindrift.Core;

/// <summary>
/// Knows whether the law asks for the player's consent, has the form for it, and keeps the answer in the preferences as
/// <see cref="Tcf"/> says. It answers on the main thread, with null where all went well; perhaps at once, perhaps never.
/// </summary>
public interface IConsentPlatform
{
    ConsentStatus Status { get; }

    bool IsFormAvailable { get; }

    /// <summary>Finds out the <see cref="Status"/>.</summary>
    void Update(Action<ConsentError?> done);

    void LoadForm(Action<ConsentError?> done);

    void ShowForm(Action<ConsentError?> dismissed);

    /// <summary>As if the player had never been asked.</summary>
    void Reset();
}

public enum ConsentStatus
{
    Unknown,
    NotRequired,
    Required,
    Obtained,
}

public sealed record ConsentError(int ErrorCode, string Message);
