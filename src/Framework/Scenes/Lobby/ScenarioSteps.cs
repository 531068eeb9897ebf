namespace Spindrift.Framework;

/// <summary>Checks and runs steps. Exceptions are logged, and do not stop the queue.</summary>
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

    /// <summary>Runs a step until it reports its end, throws or is destroyed.</summary>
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
