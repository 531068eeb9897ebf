namespace Spindrift.Modes;

/// <summary>Animates a duel's reward in the next lobby, even after a rematch, since the duel's HUD has no counters.</summary>
static class DuelSpoils
{
    /// <summary>Seconds until the loading screen has disappeared.</summary>
    const float Uncovered = 0.3f;

    internal static void FlyInLobby(DuelResult result)
    {
        if (!result.PlayerWon) return;
        var scenes = Resolver.Need<SceneLoaderManager>();
        scenes.SceneReadyToShow += Fly;

        void Fly()
        {
            if (scenes.ActiveSceneType != SceneType.Lobby) return;
            scenes.SceneReadyToShow -= Fly;
            FlightLayer.Object.Later(Uncovered, () =>
                Goods.Fly(FlightLayer.Object, (Currency.Coins, result.RewardCoins), (Currency.Keys, result.KeysCollectedThisRun)));
        }
    }
}
