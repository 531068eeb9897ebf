using System.Collections.Concurrent;
using System.Reflection;

namespace Spindrift.Engine;

/// <summary>Sends messages to components, by their type or by the name of a method.</summary>
public sealed partial class SceneObject
{
    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<(Type, string, Type?), MethodInfo?> s_receivers = new();

    /// <summary>
    /// Calls the method of that name, public or not, on every component of this object that has one. A
    /// method without parameters is called without the argument. Logs an error when no component has it.
    /// </summary>
    public void Send(string method, object? argument = null)
    {
        var heard = false;
        foreach (var c in _components.ToArray())
        {
            if (c.IsDestroyed || Receiver(c.GetType(), method, argument?.GetType()) is not { } receiver) continue;
            heard = true;
            try
            {
                receiver.Invoke(c, BindingFlags.DoNotWrapExceptions, null, receiver.GetParameters().Length == 0 ? null : [argument], null);
            }
            catch (Exception e)
            {
                Log.Exception(e, c);
            }
        }
        if (!heard) Log.Error($"{Name} has nobody who receives {method}", this);
    }

    /// <summary>Calls every enabled component of a type. An exception of one is logged, and the others are still called.</summary>
    internal void Tell<TListener, TNews>(TNews news, Action<TListener, TNews> tell) where TListener : class
    {
        for (var i = 0; i < _components.Count; i++)
        {
            var c = _components[i];
            if (c is not TListener listener || !c.IsOn) continue;
            try
            {
                tell(listener, news);
            }
            catch (Exception e)
            {
                Log.Exception(e, c);
            }
        }
    }

    static MethodInfo? Receiver(Type type, string name, Type? argument) => s_receivers.GetOrAdd((type, name, argument), static asked =>
    {
        MethodInfo? plain = null, taking = null;
        for (var t = asked.Item1; t != null && t != typeof(Component); t = t.BaseType)
        {
            foreach (var method in t.GetMethods(Declared))
            {
                if (method.Name != asked.Item2 || method.IsGenericMethodDefinition) continue;
                var parameters = method.GetParameters();
                if (parameters.Length == 0) plain ??= method;
                else if (parameters.Length == 1 && Takes(parameters[0].ParameterType, asked.Item3)) taking ??= method;
            }
        }
        return asked.Item3 is null ? plain ?? taking : taking ?? plain;
    });

    static bool Takes(Type parameter, Type? argument) => argument is null ? !parameter.IsValueType : parameter.IsAssignableFrom(argument);
}
