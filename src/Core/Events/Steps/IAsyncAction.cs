using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>An action that takes time.</summary>
public interface IAsyncAction
{
    /// <summary>The routine of the action. It ends when the action is done.</summary>
    IEnumerator Do();
}

public abstract class AbstractAsyncAction : Component, IAsyncAction
{
    public abstract IEnumerator Do();
}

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
