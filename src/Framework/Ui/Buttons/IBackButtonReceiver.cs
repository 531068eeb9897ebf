namespace Spindrift.Framework;

/// <summary>A receiver in the one chain of the <see cref="BackKey"/>.</summary>
public interface IBackButtonReceiver : IBackReceiver
{
    /// <summary>Answers whether the press was for it.</summary>
    bool BackButtonReceive();

    bool IBackReceiver.Back() => BackButtonReceive();
}

public interface IBackButtonReceiversRegistrator
{
    /// <summary>The newest is asked first. Who is listed already keeps its turn.</summary>
    void RegisterReceiver(IBackButtonReceiver receiver);

    void UnregisterReceiver(IBackButtonReceiver receiver);
}
