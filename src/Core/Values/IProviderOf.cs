namespace Spindrift.Core;

/// <summary>Has a value for whoever asks.</summary>
public interface IProviderOf<out T>
{
    T Get();
}

/// <summary>Takes a value.</summary>
public interface IInjectableOf<in T>
{
    void Inject(T value);
}
