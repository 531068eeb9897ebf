namespace Spindrift.Framework;

/// <summary>Provides the <see cref="BackKey"/> as a service.</summary>
public sealed class BackButtonReceiversRegistrator : IBackButtonReceiversRegistrator
{
    public void RegisterReceiver(IBackButtonReceiver receiver) => BackKey.Add(receiver);

    public void UnregisterReceiver(IBackButtonReceiver receiver) => BackKey.Remove(receiver);
}
