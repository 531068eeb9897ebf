namespace Spindrift.Dormant;

/// <summary>Copies the text of one label to another.</summary>
public sealed class ModeStatChip : Component
{
    public Label? source, label;

    protected override void LateUpdate()
    {
        if (source != null && label != null && label.Text != source.Text) label.Text = source.Text;
    }
}
