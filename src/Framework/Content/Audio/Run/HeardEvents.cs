namespace Spindrift.Framework;

/// <summary>Lets the audio system hear what gameplay tells, and passes it on.</summary>
public sealed class HeardEvents(ObsidiaAudioSystem audio, IEventBus? next = null) : IEventBus
{
    public void Send(string name, IReadOnlyDictionary<string, string>? payload = null)
    {
        audio.Hear(name);
        next?.Send(name, payload);
    }
}
