/*
 * Prints the block of the parameters that the dropdown's caption names. The caption is the one
 * record of the chosen key: a key typed by hand is written there, and each refresh reads it back.
 * UpdateParameters runs again when the parameters change or, if there is a group controller, when
 * the group does.
 */
using Spindrift.Engagement;

namespace Spindrift.DebugTools;

/// <summary>Shows a block of the parameters with the values of the player's test group.</summary>
public sealed class DebugToolParametersJson : BaseDebugComponent
{
    public readonly InputField manualKey = ToolParts.Field();
    public readonly Dropdown key = new();
    public readonly Label value = Data();

    static GameParameters Parameters => Resolver.Need<GameParameters>();

    public void UpdateFromManualInput()
    {
        key.Caption = manualKey.Text;
        UpdateFromDropDown();
    }

    public void UpdateFromDropDown() => value.Text = Parameters.Data[key.Caption].ToString();

    public void UpdateParameters()
    {
        // Kept across the change of options, so a key typed by hand stays shown even if the list
        // lacks it.
        var shown = key.Caption;
        key.Options = [.. Parameters.Data.GetKeys()];
        key.Caption = shown;
        UpdateFromDropDown();
    }

    protected override SceneObject[] Layout() =>
        [Beside(manualKey.Framed("Key"), Does("Show", UpdateFromManualInput)), key.Build(), Line(value)];

    protected override void Init()
    {
        (key.Caption, key.Changed, value.Size) = ("overrides", _ => UpdateFromDropDown(), 26);
        var follower = this.Follow(UpdateParameters).Event(Parameters, nameof(Parameters.OnChanged));
        if (Resolver.Find<IFocusGroupController>() is { } groups) follower.Event(groups, nameof(groups.FocusGroupChanged));
    }
}
