namespace Spindrift.Framework;

/// <summary>Lets a window, or another component on its object, handle the back key itself.</summary>
public interface IWindowBackHandler
{
    void HandleBack();
}
