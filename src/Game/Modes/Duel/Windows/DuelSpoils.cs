namespace Spindrift.Modes;

/// <summary>The HUD of a duel has no counters for what it pays, so that flies when the lobby is there, also after a rematch.</summary>
static class DuelSpoils
{
    /// <summary>Seconds that the loading screen takes to go.</summary>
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
