namespace Spindrift.Framework;

/// <summary>Passes gameplay events to the audio system, then to the next event bus.</summary>
public sealed class HeardEvents(ObsidiaAudioSystem audio, IEventBus? next = null) : IEventBus
{
    public void Send(string name, IReadOnlyDictionary<string, string>? payload = null)
    {
        audio.Hear(name);
        next?.Send(name, payload);
    }
}
