using System.Globalization;

namespace Spindrift.Shop;

public abstract class AbstractResourceView : Component;

/// <summary>Shows an amount of one resource without its sign, so that prices look like rewards.</summary>
public class ResourceView : AbstractResourceView
{
    /// <summary>Whether the amount is inserted into <see cref="labelTemplate"/>.</summary>
    public bool useLabelTemplate;

    /// <summary>Whether the template is the key of a text.</summary>
    public bool localizeLabelTemplate;

    public string labelTemplate = "{0}";

    [Stored] int resourceCount;

    public virtual int ResourceCount
    {
        get => resourceCount;
        set
        {
            resourceCount = value;
            OnResourceCountChanged();
        }
    }

    public void SetLabelColor(Color color) => UpdateLabelColor(color);

    protected virtual void UpdateLabelColor(Color color) { }

    protected virtual double GetResourceAmount() => Math.Abs((double)resourceCount);

    protected virtual string GetAmounStr(double amount) => Templated((long)Math.Round(amount), unit: "");

    protected virtual void UpdateLabelView(string text) { }

    protected virtual void OnResourceCountChanged() => UpdateLabelView(GetAmounStr(GetResourceAmount()));

    private protected string Templated(long number, string unit) =>
        !useLabelTemplate ? number.ToString(CultureInfo.InvariantCulture)
        : localizeLabelTemplate ? Loc.Format(labelTemplate, number, unit)
        : string.Format(CultureInfo.InvariantCulture, labelTemplate, number, unit);
}
