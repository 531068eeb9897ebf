namespace Spindrift.Engine;

/// <summary>An open connection to the sound card, which plays what a <see cref="Mixer"/> gives it.</summary>
public interface ISoundCard : IDisposable
{
    /// <summary>Whether the card is still there. This is asked whenever a sound starts.</summary>
    bool IsThere();
}
