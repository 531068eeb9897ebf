using Spindrift.Gameplay;
using Spindrift.Lobby;

namespace Spindrift.Bench;

/// <summary>The longest frame from a level to the lobby and into the next level, as a share of a sixtieth of a second.</summary>
sealed class LongestSwitchFrame() : Figure("switch.longest_frame", "ratio")
{
    VeteranLobby? _lobby;

    protected override double Round()
    {
        if (_lobby is null)
        {
            _lobby = new VeteranLobby();
            Play();
        }
        LevelManager.Instance!.PrematureExit();
        _lobby.PlayFrames(180);
        Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.Lobby);
        return 60 * Math.Max(Longest(static () => BarWindowController.Instance != null), Play());
    }

    double Play()
    {
        BarWindowController.Instance!.MainMenu.Current.PressPlay();
        return Longest(static () => LevelManager.Instance is { IsActive: true });
    }

    /// <summary>Seconds of the longest frame until something is so, and for half a second after it.</summary>
    double Longest(Func<bool> isThere)
    {
        var (longest, until) = (0.0, DateTime.UtcNow.AddMinutes(1));
        for (var after = 0; after < 30; after += isThere() ? 1 : 0)
        {
            longest = Math.Max(longest, Time(1, _ => _lobby!.PlayFrame()));
            if (DateTime.UtcNow > until) throw new InvalidOperationException("the scene did not change within a minute");
        }
        return longest;
    }
}
