namespace Spindrift.Dormant;

/// <summary>Sets the state of the state saver on its object from a parameter, each time it is enabled.</summary>
public sealed class StateSelectorByGameParameter : Component
{
    public string serverKey = ServerParameterTypes.Parameters, key = "";

    IStateSaver? _saver;
    ServerJsonParameters? _parameters;

    protected override void Wake()
    {
        (_saver, _parameters) = (Object.Get<IStateSaver>(), D.I<ServerJsonParametersManager>()?[serverKey]);
        if (_saver is null || _parameters is null) Game.Destroy(this);
    }

    protected override void Enable()
    {
        if (_saver is null || _parameters?.Data.HasKey(key) != true) return;
        if (_saver.GetStateByName(_parameters.Data.GetString(key, "")) is >= 0 and var state) _saver.CurrentState = state;
    }
}
