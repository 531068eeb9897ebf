/*
 * Pairs a covariant source of a value with a contravariant receiver.
 */
namespace Spindrift.Core;

public interface IProviderOf<out T>
{
    T Get();
}

/// <summary>Receives a value.</summary>
public interface IInjectableOf<in T>
{
    void Inject(T value);
}
