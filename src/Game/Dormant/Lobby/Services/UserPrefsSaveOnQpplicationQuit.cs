namespace Spindrift.Dormant;

/// <summary>Saves when the game is about to end, before anything is destroyed. The game also saves afterwards.</summary>
public sealed class UserPrefsSaveOnQpplicationQuit : Component
{
    protected override void Quitting() => Saving.Now();
}
