namespace Spindrift.Dormant;

/// <summary>Lets one text say what another says.</summary>
public sealed class ModeStatChip : Component
{
    public Label? source, label;

    protected override void LateUpdate()
    {
        if (source != null && label != null && label.Text != source.Text) label.Text = source.Text;
    }
}
