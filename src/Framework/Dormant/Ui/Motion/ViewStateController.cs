/*
 * Finds a state model by its name and applies it, leaving the look and sound to the model.
 */
namespace Spindrift.Dormant;

public sealed class ViewStateController : Component
{
    public List<ViewStateModel> _stateModels = [];
    public bool _logs = true;

    public void activateState(string stateName)
    {
        // Names must match exactly, including case; among duplicates the first wins.
        if (_stateModels.Find(model => model._name == stateName) is { } found) activateState(found);
        else if (_logs) Log.Warning($"can not find state with \"{stateName}\" name!", this);
    }

    public void activateState(ViewStateModel stateModel) => stateModel.Apply();
}
