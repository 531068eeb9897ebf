/*
 * Holds the wording of the privacy window and lets a game replace it. The seven-argument
 * constructor and the copying overload both end in the same FillTexts method, which checks and
 * stores each text, so a new text must be added there too. SetPrivacyPolicyTexts passes a game's
 * texts to the service locator: an instance that is already bound is overwritten in place,
 * otherwise the given one is bound.
 */
using System.Runtime.CompilerServices;

namespace Spindrift.PublisherSdk;

/// <summary>The texts of the privacy window. By default they are the SDK's own.</summary>
public sealed class PrivacyPolicyTexts()
{
    /// <summary>
    /// Continues a sentence begun by each description, hence the lower-case start; the trailing
    /// blank line separates the next paragraph.
    /// </summary>
    const string Documents = "our Terms of Use, which sets out the terms of use of this game, and our Privacy Policy, which explains what "
        + "information of yours we process, how we process your information, the privacy rights available to you, and instructions on "
        + "exercising such privacy rights.\n\n";

    const string Confirm = ", you confirm that you acknowledge and accept our Terms of Use and Privacy Policy.";

    const string Choices = "Tap the “Continue” button to select your privacy choices before you start the game. You can change your "
        + "selection later in the Privacy Settings section in the game settings menu.\n\n"
        + "By tapping the “Continue” button and setting up your privacy choices" + Confirm;

    /// <summary>
    /// The call to this() sets the built-in wording first, then FillTexts replaces all seven texts,
    /// so nothing built in remains.
    /// </summary>
    public PrivacyPolicyTexts(string header, string defaultDescription, string tcfDescription, string privacyPolicyLinkText,
        string termsOfUseLinkText, string acceptButton, string? defaultToTcfDescription) : this() =>
        FillTexts(
            header, defaultDescription, tcfDescription, privacyPolicyLinkText, termsOfUseLinkText, acceptButton, defaultToTcfDescription);

    public string Header { get; private set; } = "Thanks for choosing this game";

    public string DefaultDescription { get; private set; } = "Please read " + Documents + "By tapping the “Continue” button" + Confirm;

    /// <summary>The description where the consent form follows.</summary>
    public string TcfDescription { get; private set; } = "Please read " + Documents + Choices;

    /// <summary>The description where the consent form follows, for players who have accepted the plain wording before.</summary>
    public string DefaultToTcfDescription { get; private set; } =
        "To be consistent with data protection laws in the EU, we are asking you to take a moment to review " + Documents + Choices;

    public string PrivacyPolicyLinkText { get; private set; } = "Privacy Policy";

    public string TermsOfUseLinkText { get; private set; } = "Terms of Use";

    public string AcceptButton { get; private set; } = "Continue";

    public static bool IsTextValid(string? text) => !string.IsNullOrWhiteSpace(text);

    public void FillTexts(PrivacyPolicyTexts other) => FillTexts(other.Header, other.DefaultDescription, other.TcfDescription,
        other.PrivacyPolicyLinkText, other.TermsOfUseLinkText, other.AcceptButton, other.DefaultToTcfDescription);

    /// <summary>Sets all texts. Only the last may be empty; any other empty text is logged, and shown as it is.</summary>
    public void FillTexts(string header, string defaultDescription, string tcfDescription, string privacyPolicyLinkText,
        string termsOfUseLinkText, string acceptButton, string? defaultToTcfDescription)
    {
        Header = Checked(header);
        DefaultDescription = Checked(defaultDescription);
        TcfDescription = Checked(tcfDescription);
        PrivacyPolicyLinkText = Checked(privacyPolicyLinkText);
        TermsOfUseLinkText = Checked(termsOfUseLinkText);
        AcceptButton = Checked(acceptButton);
        // Falls back to the TCF description of this call, not to the built-in wording: with "A" as
        // tcfDescription and null here, both properties become "A".
        DefaultToTcfDescription = IsTextValid(defaultToTcfDescription) ? defaultToTcfDescription! : tcfDescription;
    }

    /// <summary>
    /// Returns the text even when it is invalid, so one bad text does not keep the others from
    /// being set. The attribute supplies the caller's expression, so Checked(header) logs "header".
    /// </summary>
    static string Checked(string text, [CallerArgumentExpression(nameof(text))] string argument = "")
    {
        if (!IsTextValid(text)) Orbisk.Logger.LogError("Invalid text! Argument: " + argument);
        return text;
    }
}

public static class PrivacyPolicyExtensions
{
    /// <summary>Replaces the texts. A window that is already open does not change.</summary>
    public static void SetPrivacyPolicyTexts(this Configuration configuration, PrivacyPolicyTexts? texts)
    {
        // Null is logged and leaves the current texts alone. Filling the bound instance lets code
        // that holds it see the new texts; with nothing bound, the caller's own object becomes the
        // shared one, and later calls overwrite it.
        if (texts is null) Orbisk.Logger.LogError("Texts overrides object is null!");
        else if (Orbisk.ServiceLocator.Resolve<PrivacyPolicyTexts>() is { } bound) bound.FillTexts(texts);
        else Orbisk.ServiceLocator.Bind<PrivacyPolicyTexts>().FromInstance(texts);
    }
}
