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
