namespace Spindrift.Framework;

/// <summary>A window, or another component on its object, that decides itself what the back key does there.</summary>
public interface IWindowBackHandler
{
    void HandleBack();
}
