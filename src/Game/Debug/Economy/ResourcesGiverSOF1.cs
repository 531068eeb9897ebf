/*
 * Both buttons read the same field: Add changes the balance by the typed number and Set replaces
 * it. Each goes through ResourcesGiver.Cheating, so the change is announced first. The label
 * follows the currency itself and therefore shows changes from the run too.
 */
using System.Globalization;

namespace Spindrift.DebugTools;

/// <summary>Changes the cash of the present run.</summary>
public sealed class ResourcesGiverSOF1 : BaseDebugComponent
{
    public const string CurrencyKey = Currency.Cash;

    public readonly Label currentValue = Fonts.Number(40).Says().Shrinks();
    public readonly InputField quantityInputField = ToolParts.Field("1000000");

    /// <summary>
    /// Parsed as a long, so amounts above 2147483647 are accepted. Text such as "1,000" gives null,
    /// and then neither button does anything.
    /// </summary>
    long? Quantity => long.TryParse(quantityInputField.Text, CultureInfo.InvariantCulture, out var typed) ? typed : null;

    public void AddResource()
    {
        if (Quantity is { } quantity) ResourcesGiver.Cheating().AddCurrency(CurrencyKey, quantity, save: true);
    }

    public void SetResource()
    {
        if (Quantity is { } quantity) ResourcesGiver.Cheating().SetCurrency(CurrencyKey, quantity);
    }

    protected override SceneObject[] Layout() =>
    [
        Beside(Line(currentValue), quantityInputField.Framed("Amount")),
        Beside(Does("Add", AddResource), Does("Set", SetResource)),
    ];

    protected override void Init() =>
        this.Follow(() => currentValue.Text = $"{Resolver.Need<IGlobalVariables>().GetCurrency(CurrencyKey)}").Currency(CurrencyKey);
}
