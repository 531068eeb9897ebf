/*
 * Builds the privacy popup, takes its wording from the service's acceptance state and its width
 * from the screen, and records the player's acceptance. Layout reads the description once, while
 * the popup's width follows IsLandscape. Accept stores the answer through the service before it
 * dismisses the window.
 */
namespace Spindrift.PublisherSdk;

/// <summary>The privacy window of the first launch. Only its button closes it.</summary>
public sealed class PrivacyPolicyController(IPrivacyPolicyService service) : Overlay(order: 100)
{
    /// <summary>The window uses its wide layout from this width on, in points; the reference canvas is 360 points wide.</summary>
    const float LandscapeStartWidth = 481, CanvasUnitsOfPoint = Screen.CanvasWidth / 360;

    const float PortraitWidth = 960, LandscapeWidth = 1300, HeaderWidth = 860;

    readonly PrivacyPolicyTexts _texts = Orbisk.ServiceLocator.Resolve<PrivacyPolicyTexts>() ?? new();
    readonly Box _popup = new() { FitsHeight = true, Place = new(0, -50) };
    readonly SceneObject _icon = new Icon(Orbisk.Settings.PrivacyPolicySettings.AppIcon).In(Box.Of(150, 150));

    /// <summary>
    /// Dividing by the screen scale and then by CanvasUnitsOfPoint turns the safe area's width into
    /// points. At 480 points the layout is still narrow; at 481 it is wide.
    /// </summary>
    public static bool IsLandscape => Screen.SafeArea.Width / ScreenUtility.GetScreenScale() / CanvasUnitsOfPoint >= LandscapeStartWidth;

    /// <summary>
    /// The TCF need is tested first. A player who accepted the default text before consent was
    /// needed gets the transitional wording; one who has accepted nothing gets the full TCF text.
    /// </summary>
    string Description =>
        !service.IsTcfGdprNeeded ? _texts.DefaultDescription
        : service.IsGdprAccepted ? _texts.DefaultToTcfDescription
        : _texts.TcfDescription;

    protected override SceneObject Layout()
    {
        this.Follow(() => _popup.SizeDelta = new(IsLandscape ? LandscapeWidth : PortraitWidth, 0)).Value(static () => IsLandscape);
        var crest = Box.On(0.5f, 1, 240, 240);
        // Keeps the crest out of the popup's column, where it would take a row of its own.
        crest.IgnoresLayout = true;
        return new CanvasSafeAreaApplier().In(Box.Fill(), new PanelFace().In(_popup,
                new MedallionFace { Color = Palette.Lamp, Width = 12 }.In(crest, _icon),
                Fonts.Display(80, Palette.White).Lifted().Tells(_texts.Header, TextAlign.Centre)
                    .In(new Box { SizeDelta = new(HeaderWidth, 0), FitsHeight = true }),
                new WellFace().In(Box.Across(), Fonts.BodyLight(34).Tells(Description).In(Box.Across()))
                    .With(new Column { Padding = new Insets(36, 30) }),
                new Row { Spacing = 50 }.In(Box.Across(64),
                    Panels.Link(service.OpenPrivacyPolicyLink, _texts.PrivacyPolicyLinkText),
                    Panels.Link(service.OpenTermsOfUseLink, _texts.TermsOfUseLinkText)),
                new PushButton(_texts.AcceptButton, Accept) { IsDisplay = true, TextSize = 80, Breathes = true }.In(Box.Of(640, 156)))
            .With(new Column { Padding = new Insets(Panels.Margin, 152, Panels.Margin, 66), Spacing = 32 }));
    }

    /// <summary>The sea, shown in place of the loading screen.</summary>
    protected override SceneObject Behind() => new DimFace().In(Box.Fill(),
        new Backdrop { Arcs = 5 }.In(Box.Of(0, 0)),
        new RaysFace { Count = 13, From = 300, Length = 1250, Color = Palette.Abyss5.Fade(0.3f) }.In(Box.Of(0, 0)));

    protected override void Start() => _icon.PopIn(delay: 0.15f);

    protected override void Back() { }

    void Accept()
    {
        service.AcceptPrivacyPolicy();
        // Where consent is not needed, the second key stays unset, so the window can return with
        // the TCF wording if the law later requires it.
        if (service.IsTcfGdprNeeded) service.AcceptTcfPrivacyPolicy();
        Dismiss();
    }
}
