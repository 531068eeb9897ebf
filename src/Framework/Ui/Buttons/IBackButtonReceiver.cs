namespace Spindrift.Framework;

/// <summary>A receiver of the <see cref="BackKey"/>.</summary>
public interface IBackButtonReceiver : IBackReceiver
{
    /// <summary>Handles the key. Returns false if the next receiver should.</summary>
    bool BackButtonReceive();

    bool IBackReceiver.Back() => BackButtonReceive();
}

public interface IBackButtonReceiversRegistrator
{
    /// <summary>Adds a receiver. The newest is asked first; one that is already registered keeps its position.</summary>
    void RegisterReceiver(IBackButtonReceiver receiver);

    void UnregisterReceiver(IBackButtonReceiver receiver);
}
