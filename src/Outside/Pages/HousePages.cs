using Spindrift.Core;

namespace Spindrift.Outside;

/// <summary>Stands in for a web view: opens the two pages that ship with the game inside it, all others in the browser.</summary>
public sealed class HousePages : IPageViewer
{
    public void Show(string address, Action<int, string> failed, Action closed)
    {
        var page = address switch
        {
            StudioPages.Privacy => new PageWindow("privacy_policy", "page_privacy", height: 1270),
            StudioPages.Terms => new PageWindow("privacy_terms", "page_terms", height: 1000),
            _ => null,
        };
        if (page is null)
        {
            URL.Open(address);
            closed();
            return;
        }
        page.Dismissed = closed;
        page.Open();
    }
}
