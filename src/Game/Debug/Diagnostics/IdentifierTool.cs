/*
 * Derived tools put a string in the inherited field, and the button copies whatever the field
 * holds when it is pressed. Two of them fill it at once in Init; the token tool starts a request
 * there and polls it in Update, since the answer comes later.
 */
namespace Spindrift.DebugTools;

/// <summary>Base of tools that show a text for testers to copy.</summary>
public abstract class IdentifierTool : BaseDebugComponent
{
    public readonly InputField deviceIdLabel = ToolParts.Field();

    protected override SceneObject[] Layout() =>
    [
        Beside(deviceIdLabel.Framed("none"), Does("Copy", ToClipboard).In(0, 0, 220, ToolParts.Height)),
    ];

    void ToClipboard() => Game.Devices.Window.PutOnClipboard(deviceIdLabel.Text);
}

public sealed class DebugToolBuildInfo : IdentifierTool
{
    /// <summary>
    /// A build identifier that is null or empty gives way to the application's version.
    /// </summary>
    protected override void Init() =>
        deviceIdLabel.Text = CustomBuildSettings.Instance.buildIdentifier is { Length: > 0 } build ? build : ApplicationHelper.Version;
}

public sealed class DebugToolDeviceId : IdentifierTool
{
    protected override void Init() => deviceIdLabel.Text = DeviceIDHelper.Get();
}

public sealed class DebugToolFirebaseInstallToken : IdentifierTool
{
    /// <summary>
    /// Null before the request, after its end, and when no installations service is found.
    /// </summary>
    Task<string>? _request;

    public InputField installToken => deviceIdLabel;

    protected override void Init() => _request = Resolver.Find<IFirebaseInstallations>()?.GetTokenAsync(forceRefresh: true);

    protected override void Update()
    {
        if (_request is not { IsCompleted: true }) return;
        if (_request.IsCompletedSuccessfully) installToken.Text = _request.Result;
        // Dropping the finished task makes Update idle again. A failed or cancelled request leaves
        // the field as it was.
        _request = null;
    }
}
