namespace Spindrift.Dormant;

/// <summary>Saves as the game is about to end, before anything is taken down. The game does so by itself afterwards, too.</summary>
public sealed class UserPrefsSaveOnQpplicationQuit : Component
{
    protected override void Quitting() => Saving.Now();
}
