using System.Globalization;

namespace Spindrift.Shop;

public abstract class AbstractResourceView : Component;

/// <summary>An amount of one resource.</summary>
public class ResourceView : AbstractResourceView
{
    public IText? countText;

    public virtual int ResourceCount
    {
        get;
        set
        {
            field = value;
            countText?.Text = Math.Abs((long)value).ToString(CultureInfo.InvariantCulture);
        }
    }
}
