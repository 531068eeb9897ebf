/*
 * Gives a test a game whose speakers are Ears, so that it can ask how loud a named sound is being
 * heard. The constructor starts the game first, then adds the settings, and then takes the audio
 * manager; Dispose ends the game after the test.
 */
namespace Spindrift.Tests;

/// <summary>A game with settings, an audio manager and ears.</summary>
public abstract class AudioPlay : IDisposable
{
    protected AudioPlay()
    {
        // Ears is set by its initializer, which runs before this body, so it is ready here.
        Game = TestGame.Start(new Devices { Speakers = Ears });
        Settings = Services.Add<GameSettings>(new SimpleGameSettings());
        Audio = AudioManager.Instance!;
    }

    private protected Ears Ears { get; } = new();

    private protected TestGame Game { get; }

    protected GameSettings Settings { get; }

    protected AudioManager Audio { get; }

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Clip ClipOf(string name) => new(name, new float[100], rate: 100);

    protected T Placed<T>(T component) where T : Component
    {
        Game.Add(new SceneObject("Sound") { component });
        return component;
    }

    /// <summary>It lasts a second.</summary>
    protected SimpleSound Sound(string name, float volume = 1, bool loops = false) =>
        Placed(new SimpleSound { shortName = name, clip = ClipOf(name), source = new SoundSource { Volume = volume, Loops = loops } });
}
