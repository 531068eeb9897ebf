/*
 * Offers two buttons that each close the popup before acting. The Apple one goes on to
 * AppleIDProvider, while the social one only logs an error.
 */
namespace Spindrift.Framework;

/// <summary>Lets the player choose between two ways to sign in.</summary>
public sealed class IOSLoginPopup : PlinthUIPopup
{
    /// <summary>
    /// Assigned here because a property initializer cannot refer to an instance method.
    /// </summary>
    public IOSLoginPopup() => SocialButton.Clicked = OnFacebookButtonClicked;

    /// <summary>
    /// Open to callers so that they can adjust it while filling the popup, as the gallery does to
    /// disable it.
    /// </summary>
    internal PushButton SocialButton { get; } = new() { Tones = Tones.Neutral, TextSize = 48 };

    public override void ObjectiveInit(params object?[]? objects)
    {
        // The values are not used; null or an empty array is only logged.
        if (objects is null or []) DebugConsole.Log("Not enought parameters for ObjectiveInit", LogLevel.Error);
    }

    public void OnFacebookButtonClicked()
    {
        ClosePopup();
        DebugConsole.Log("Need to set VORNEL_SOCIAL for Facebook login to work", LogLevel.Error);
    }

    public void OnAppleIdButtonClicked()
    {
        ClosePopup();
        AppleIDProvider.Login();
    }

    protected override SceneObject Layout() => Panels.Of(new Insets(70, 44, 70, 66), spacing: 36,
        Panels.Title().In(Box.Across(116)).Key("sign_in_title"),
        new PushButton { Tones = Tones.Second, TextSize = 48, Clicked = OnAppleIdButtonClicked }
            .In(Box.Across(136)).Key("sign_in_apple"),
        SocialButton.In(Box.Across(136)).Key("sign_in_social"))
        .Closable(onCloseButton);
}
