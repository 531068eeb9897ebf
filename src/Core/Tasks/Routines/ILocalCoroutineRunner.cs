using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>A component on which others may run routines.</summary>
public interface ILocalCoroutineRunner
{
    Component? Sceneborne { get; }
}

/// <summary>Something a routine can wait for.</summary>
public interface IAwaitable
{
    IEnumerator Do();
}
