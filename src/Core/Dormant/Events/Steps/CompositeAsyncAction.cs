/*
 * Yields the routine of each item in turn; null or destroyed items are skipped, checked only when
 * their turn comes.
 */
using System.Collections;
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Runs several actions one after another.</summary>
public sealed class CompositeAsyncAction : AbstractAsyncAction
{
    public AbstractAsyncAction?[] items = [];

    public override IEnumerator Do()
    {
        foreach (var item in items)
            if (Life.Alive(item)) yield return item.Do();
    }
}
