using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Shows for how long a product makes a resource unlimited; empty if it does not.</summary>
public sealed class DateViewProductControllerComponent : ProductControllerComponent
{
    public List<IText> _dateLabels = [];

    /// <summary>Whether a label's initial text is used as a template, and whether that text is a key.</summary>
    public bool _useTamplete, _localize;

    string[] _originalLabelTemplates = [];

    protected override void Wake()
    {
        // Read before the base class shows the first product, which replaces these texts.
        _originalLabelTemplates = [.. _dateLabels.Select(label => _localize ? Loc.Get(label.Text) : label.Text)];
        base.Wake();
    }

    protected override void OnProductModelChanged(BaseProductController sender, ProductModel? prevProductModel)
    {
        base.OnProductModelChanged(sender, prevProductModel);
        var change = Product?.modifications.Find(static change => change.field_name == ResourceUserData.infiniteUntilFieldName);
        var seconds = change?.field_value ?? change?.field_delta ?? 0;
        foreach (var (label, template) in _dateLabels.Zip(_originalLabelTemplates))
            label.Text = TimeSpanUtil.GetDateLabel(seconds, round: true, _useTamplete ? template : null) ?? "";
    }
}
