using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Shop;
using Spindrift.Tools;

namespace Spindrift.Tests;

public sealed class QueueOrderTests
{
    [Fact]
    public void Who_comes_back_from_a_mode_sees_its_window_then_what_can_be_claimed_and_only_then_an_offer()
    {
        using var game = TestGame.Start();
        Playthrough.Connected(new SpindriftApp { Scene = "purchases" }).BeginAndLoad();
        Uninvited.Welcome();
        OfferPlay.ReachLevel(25);
        Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL", 120, save: true);
        Resolver.Need<ExperienceController>().AddExperience(100);
        Resolver.Need<UpgradeOfferTracker>().OnRunLost();
        Resolver.Need<UpgradeOfferTracker>().OnRunLost();
        Resolver.Need<DuelTable>().ReturnToWindowPending = true;
        Resolver.Need<SceneLoaderManager>().LoadScene(LobbyContext.Name);

        List<string> seen = [];
        for (var second = 0; second < 40 && !seen.Contains(nameof(UpgradeOfferPopup)); second++)
        {
            game.Finish();
            game.Step(20, 0.05f);
            if (OpenPopups.Current.TopWindow is not { } window) continue;
            seen.Add(window.GetType().Name);
            BackKey.Press();
        }
        string[] expected = [nameof(DuelWindow), nameof(ExperienceMainPopup), nameof(UpgradeOfferPopup)];
        Assert.Equal(expected, seen.Intersect(expected));
    }
}
