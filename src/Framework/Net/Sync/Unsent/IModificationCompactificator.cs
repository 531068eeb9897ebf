namespace Spindrift.Framework;

/// <summary>Shortens the log without changing its effect.</summary>
public interface IModificationCompactificator
{
    /// <param name="ids">The ids of the records that may be changed, oldest first. Removed records must be removed from both
    /// collections.</param>
    void TryShrink(IDictionary<int, ModificationInfo> modifications, LinkedList<int> ids);
}

/// <summary>Removes records of types unknown to the server.</summary>
public sealed class UnknownModificationCompactificator : IModificationCompactificator
{
    public void TryShrink(IDictionary<int, ModificationInfo> modifications, LinkedList<int> ids) =>
        Shrinking.Remove(modifications, ids, static record => record.model_type == ModificationsSyncConstants.UNKNOWN_MODEL_TYPE);
}

/// <summary>Keeps only the last text of each field.</summary>
public sealed class IsStringModificationCompactificator : IModificationCompactificator
{
    public void TryShrink(IDictionary<int, ModificationInfo> modifications, LinkedList<int> ids) =>
        Shrinking.Fold(modifications, ids, texts: true);
}

/// <summary>Combines the numbers of each field into one record.</summary>
public sealed class SumValuesModificationCompactificator : IModificationCompactificator
{
    public void TryShrink(IDictionary<int, ModificationInfo> modifications, LinkedList<int> ids) =>
        Shrinking.Fold(modifications, ids, texts: false);
}

file static class Shrinking
{
    public static void Fold(IDictionary<int, ModificationInfo> modifications, LinkedList<int> ids, bool texts)
    {
        var first = new Dictionary<ModificationInfo.Target, ModificationInfo>();
        Remove(modifications, ids, record =>
        {
            if (record.is_string != texts || first.TryAdd(record.Field, record)) return false;
            first[record.Field].Absorb(record);
            return true;
        });
    }

    public static void Remove(IDictionary<int, ModificationInfo> modifications, LinkedList<int> ids, Func<ModificationInfo, bool> goes)
    {
        for (LinkedListNode<int>? node = ids.First, next; node != null; node = next)
        {
            next = node.Next;
            if (!goes(modifications[node.Value])) continue;
            modifications.Remove(node.Value);
            ids.Remove(node);
        }
    }
}
