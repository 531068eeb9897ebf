using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Shows the text of its key in the label or part on its object. Without one it removes itself.</summary>
public class UILocalize : BaseLocalize
{
    protected override void Wake()
    {
        if (Object.Get<IText>() is null) Destroy();
    }
}
