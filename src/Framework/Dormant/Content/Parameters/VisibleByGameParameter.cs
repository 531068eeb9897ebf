/*
 * Wake looks up the parameters under serverKey and subscribes to their changes; the value is
 * applied then, on Enable, on Start and after each change. If the parameters or the target are
 * missing, Apply destroys this component instead.
 */
namespace Spindrift.Dormant;

/// <summary>Shows an object only while a parameter is true.</summary>
public sealed class VisibleByGameParameter : Component
{
    public SceneObject? target;
    public string serverKey = ServerParameterTypes.Parameters, parameterKey = "";
    public bool defaultValue, inverted;

    ServerJsonParameters? _parameters;

    protected override void Wake()
    {
        _parameters = D.I<ServerJsonParametersManager>()?[serverKey];
        _parameters?.ChangedEvent += Apply;
        Apply();
    }

    protected override void Enable() => Apply();

    protected override void Start() => Apply();

    protected override void Destroyed() => _parameters?.ChangedEvent -= Apply;

    void Apply()
    {
        // With inverted set, a value of true gives true != true, so the target is hidden.
        if (_parameters is null || !Life.Alive(target)) Game.Destroy(this);
        else target.ActiveSelf = _parameters.Data.GetBool(parameterKey, defaultValue) != inverted;
    }
}
