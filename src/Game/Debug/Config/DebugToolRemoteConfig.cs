/*
 * Fills a dropdown with the remote keys once, in Init, and reads a key's value only when that key
 * is selected. The status line alone follows the service, so a value on screen stays as it was
 * until the next selection. Without IRemoteConfig the tool says so and disables the dropdown.
 */
namespace Spindrift.DebugTools;

/// <summary>Shows the values set remotely by the publisher, for the keys that existed when the tool was opened.</summary>
public sealed class DebugToolRemoteConfig : BaseDebugComponent
{
    public readonly Label statusLabel = Info(), valueLabel = Data();
    public readonly Dropdown keysDropdown = new();

    public void OnKeySelected(int index)
    {
        // If there are no keys, index 0 finds nothing and the label keeps the text set in Init.
        if (keysDropdown.Options.ElementAtOrDefault(index) is { } key) valueLabel.Text = Resolver.Need<IRemoteConfig>().GetValue(key, "");
    }

    protected override SceneObject[] Layout() => [Line(statusLabel), keysDropdown.Build(), Line(valueLabel)];

    protected override void Init()
    {
        if (Resolver.Find<IRemoteConfig>() is not { } remote)
        {
            (statusLabel.Text, keysDropdown.Interactable) = ("Status: IRemoteConfig is not registered", false);
            return;
        }
        this.Follow(() => statusLabel.Text = remote.Initialized.Value ? "Status: Initialized" : "Status: Not initialized")
            .Value(() => remote.Initialized.Value);
        (keysDropdown.Options, keysDropdown.Changed, valueLabel.Text) = ([.. remote.Keys], OnKeySelected, "<no keys>");
        OnKeySelected(0);
    }
}
