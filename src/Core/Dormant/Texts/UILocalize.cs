using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Writes the text of its key into the label or part of its object, and goes where there is none.</summary>
public class UILocalize : BaseLocalize
{
    protected override void Wake()
    {
        if (Object.Get<IText>() is null) Destroy();
    }
}
