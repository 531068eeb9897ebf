using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Writes the text of its key into the label of its object.</summary>
public sealed class UILocalize : BaseLocalize
{
    Label? _uiText;

    protected override string value
    {
        set
        {
            if (IsOn) _uiText!.Text = value;        // else it is read anew when the label is shown
        }
    }

    protected override void Wake()
    {
        _uiText = Object.Get<Label>();
        if (_uiText is null) Destroy();
    }
}
