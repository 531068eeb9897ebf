/*
 * Re-evaluates the popup stack whenever the manager reports a popup set or closed, and switches
 * the children only when the answer changes.
 */
namespace Spindrift.Dormant;

/// <summary>Deactivates its children while one of certain popups is on the stack.</summary>
public sealed class HiderByPopup : Component
{
    public string[] popups = [];

    PopupManager? _manager;
    bool _isHidden;

    protected override void Start()
    {
        _manager = PopupManager.Instance;
        _manager?.setPopupEventHandler += Evaluate;
        _manager?.PopupClosed += Evaluate;
    }

    protected override void Destroyed()
    {
        _manager?.setPopupEventHandler -= Evaluate;
        _manager?.PopupClosed -= Evaluate;
    }

    void Evaluate(Popup changed)
    {
        // The manager is not null here, because only its own events call this method. Empty names
        // are ignored.
        var hides = Array.Exists(popups, name => !string.IsNullOrEmpty(name) && _manager!.IsPopupOpened(name));
        // Without a change, children that other code has switched meanwhile stay as they are.
        if (hides == _isHidden) return;
        _isHidden = hides;
        // Loops over a copy, so that a child list altered by the switching does not disturb the
        // loop.
        foreach (var child in Object.Children.ToArray()) child.ActiveSelf = !hides;
    }
}
