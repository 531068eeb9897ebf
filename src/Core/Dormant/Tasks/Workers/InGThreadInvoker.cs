using System.Reflection;
using System.Runtime.ExceptionServices;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Lets any thread call what belongs to the main thread.</summary>
public static class InGThreadInvoker
{
    /// <summary>
    /// Waits for the result, and throws what the function throws. The main thread must not be waiting for the caller meanwhile.
    /// </summary>
    public static object? RunInGThread(Delegate function, params object?[] args) =>
        Game.Current.MainThread.Ask(() => Call(function, args));

    /// <summary>On the main thread the call is made at once, and there is nothing to return.</summary>
    public static InGThreadReturner.GThreadSynchronizeInvoke? RunInGThreadAsync(Delegate function, params object?[] args)
    {
        if (Game.Current.MainThread.IsHere)
        {
            Call(function, args);
            return null;
        }
        return InGThreadReturner.GThreadSynchronizeInvoke.Once(function, args);
    }

    /// <summary>Throws what the function throws, not what calling by reflection makes of it.</summary>
    internal static object? Call(Delegate function, object?[]? args)
    {
        try
        {
            return function.DynamicInvoke(args);
        }
        catch (TargetInvocationException e) when (e.InnerException != null)
        {
            ExceptionDispatchInfo.Throw(e.InnerException);
            throw;
        }
    }
}
