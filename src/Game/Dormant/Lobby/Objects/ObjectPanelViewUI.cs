/*
 * Init fills the tile for a container and a state, and may be called again when the tile is
 * reused. A click goes through Select to OnSelect and then to the change callback; Select itself
 * does not mark the tile, which is done by ToggleSelectedView. The apply callback runs only
 * through ExternalApply. Both change events carry the previous value, so listeners read the new
 * one from the tile.
 */
namespace Spindrift.Dormant;

/// <summary>A tile for choosing one state of a container. Its object has the state's name, which tutorials use to find it.</summary>
public class ObjectPanelViewUI : DisposablePoolableScriptlet, ITutorialObject, IValueObservable<string>, IValueObservable<bool>
{
    public OnOffObjects selected = new();
    public Image? image;
    public Button? button;
    public BaseLocalize? stateName;

    Action<ObjectPanelViewUI>? _change, _apply;
    bool _isInteractable, _isHooked, _isSelected;

    /// <summary>Raised with the previous name.</summary>
    public event Action<string>? OnValueChanged;

    public event Action<bool>? OnSelectedChanged;

    event Action<bool>? IValueObservable<bool>.OnValueChanged { add => OnSelectedChanged += value; remove => OnSelectedChanged -= value; }

    public string Container { get; private set; } = "";

    public string State { get; private set; } = "";

    string IValueObservable<string>.Value => Object.Name;

    bool IValueObservable<bool>.Value => _isSelected;

    SceneObject ITutorialObject.SceneNode => Object;

    Button? ITutorialObject.Button => button;

    Button? ITutorialObject.CloseButton => null;

    SceneObject? ITutorialObject.PointerTransform => Object;

    /// <param name="sprite">The picture; null to keep the present one.</param>
    public ObjectPanelViewUI Init(string container, string state, Sprite? sprite = null)
    {
        (_isInteractable, Container, State) = (true, container, state);
        if (sprite != null) image?.Sprite = sprite;
        // Hooked a single time, since otherwise a second Init would make one click call Select
        // twice.
        if (!_isHooked) button?.Clicked += Select;
        _isHooked = true;
        stateName?.SetKey(state);
        // Clears a selection left from earlier use, and tells listeners if there was one.
        ToggleSelectedView(false);
        OnInit(container);
        var before = Object.Name;
        Object.Name = state;
        // Told last, so that listeners already find the new name in Value. Reuse for the same
        // state stays silent.
        if (before != state) Events.Tell(OnValueChanged, before);
        return this;
    }

    public ObjectPanelViewUI SetOnClickCallback(Action<ObjectPanelViewUI>? callback)
    {
        _change = callback;
        return this;
    }

    public ObjectPanelViewUI SetOnApplyCallback(Action<ObjectPanelViewUI>? callback)
    {
        _apply = callback;
        return this;
    }

    public void ExternalApply() => _apply?.Invoke(this);

    public void ToggleSelectedView(bool select)
    {
        // Set even when nothing changes, because a new tile already counts as unselected but still
        // needs that look.
        selected.SetStatus(select);
        if (select == _isSelected) return;
        _isSelected = select;
        // Passes the old value: selecting a tile sends false while Value is already true.
        Events.Tell(OnSelectedChanged, !select);
    }

    /// <summary>
    /// Blocks clicks only. ExternalApply still works, and Init allows clicks again.
    /// </summary>
    public void SetInteractable(bool value) => _isInteractable = value;

    public void SetVisibility(bool value) => Object.ActiveSelf = value;

    public virtual IEnumerator? Applied(bool applyFailed) => null;

    public virtual IEnumerator? Fallback() => null;

    protected virtual void OnInit(string container) { }

    protected virtual void OnSelect() { }

    void Select()
    {
        if (!_isInteractable) return;
        OnSelect();
        _change?.Invoke(this);
    }
}
