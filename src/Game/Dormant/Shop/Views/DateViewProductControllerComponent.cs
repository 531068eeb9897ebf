using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Says for how long the product lifts the limit of a resource; nothing for one that does not.</summary>
public sealed class DateViewProductControllerComponent : ProductControllerComponent
{
    public List<IText> _dateLabels = [];

    /// <summary>What a label says at first is its template; that is the key of a text.</summary>
    public bool _useTamplete, _localize;

    string[] _originalLabelTemplates = [];

    protected override void Wake()
    {
        // Before the base shows the first product, which writes over them.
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
