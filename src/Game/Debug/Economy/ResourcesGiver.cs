/*
 * Choosing a name stores that resource's model, and the label follows the model's balance. Adding
 * goes by the name instead, through the balances that Cheating returns. ResourcesGiverSOF1 changes
 * its currency through the same method.
 */
namespace Spindrift.DebugTools;

/// <summary>Adds to any resource or subtracts from it.</summary>
public sealed class ResourcesGiver : BaseDebugComponent
{
    public readonly Dropdown resurcesDropdown = new();
    public readonly Label currentValue = Fonts.Number(40).Says().Shrinks();
    public readonly InputField resurcesQuantityInputField = ToolParts.Field("1000");

    /// <summary>
    /// While this is null, Balance gives 0.
    /// </summary>
    ResourceModel? _trackedResource;

    public void AddResource()
    {
        // A negative amount subtracts.
        if (Number(resurcesQuantityInputField) is { } amount) Cheating().AddCurrency(resurcesDropdown.Caption, amount, save: true);
    }

    public void OnResourceSelected(int index) =>
        _trackedResource = Resolver.Need<BaseResourcesController>().GetResourceByName(resurcesDropdown.Options[index]);

    /// <summary>Returns the player's balances after announcing to the trackers that the next change is a cheat.</summary>
    internal static IGlobalVariables Cheating() => Resolver.Need<IGlobalVariables>().For("debug_tool");

    protected override SceneObject[] Layout() =>
    [
        resurcesDropdown.Build(), Beside(Line(currentValue), resurcesQuantityInputField.Framed("Amount"), Does("Add", AddResource)),
    ];

    protected override void Init()
    {
        // Resources are looked up by name, so a repeated name could not be told from the first and
        // is listed once.
        resurcesDropdown.Options = [.. Resolver.Need<BaseResourcesController>().Resources.Select(static model => model.Name).Distinct()];
        // Set before the first pick, so that this pick can already reach the handler.
        resurcesDropdown.Changed = OnResourceSelected;
        resurcesDropdown.Pick(0);
        // Watches the number and not the model, so the label follows both a changed balance and a
        // newly chosen resource.
        this.Follow(() => currentValue.Text = $"{Balance()}").Value(Balance);
    }

    long Balance() => _trackedResource?.ResourceUserData?.Value ?? 0;
}
