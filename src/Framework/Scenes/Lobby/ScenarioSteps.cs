namespace Spindrift.Framework;

/// <summary>Asks and runs steps that may be anybody's: what they throw is logged, and holds nothing up.</summary>
static class ScenarioSteps
{
    internal static IScenarioItem? FirstDue(List<IScenarioItem> items, Predicate<IScenarioItem>? among = null)
    {
        for (var i = 0; i < items.Count; i++)
        {
            try
            {
                if (Life.Alive(items[i]) && among?.Invoke(items[i]) != false && items[i].CheckCondition()) return items[i];
            }
            catch (Exception e)
            {
                Log.Exception(e, items[i]);
            }
        }
        return null;
    }

    /// <summary>Until the step says that it has finished, throws or is destroyed.</summary>
    internal static IEnumerator Execute(IScenarioItem item, Action? failed = null)
    {
        var isFinished = false;
        item.ExecutionFinished += Finish;
        try
        {
            item.Execute();
        }
        catch (Exception e)
        {
            Log.Exception(e, item);
            isFinished = true;
            failed?.Invoke();
        }
        try
        {
            while (!isFinished && Life.Alive(item)) yield return null;
        }
        finally
        {
            item.ExecutionFinished -= Finish;
        }

        void Finish(IScenarioItem _) => isFinished = true;
    }
}
