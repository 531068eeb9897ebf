using Spindrift.LiveOps;
using Spindrift.Outside;
using static Spindrift.Tests.Season;

namespace Spindrift.Tests;

/// <summary>The phone plays on a Saturday, and the tablet hears of it only when its own events are running.</summary>
public sealed class OtherDeviceTests : SyncTest
{
    static BaseSkyRaceController Race => Resolver.Need<BaseSkyRaceController>();

    [Fact]
    public void What_one_device_has_taken_of_pass_and_race_the_other_cannot_take_again()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "server", "bundles")))
            Studio.Publish("bundles/" + Path.GetFileName(file), File.ReadAllBytes(file));
        Visit(Phone, ComeOfAge);
        Visit(Tablet, ComeOfAge);
        Visit(Phone, () =>
        {
            AwaitEvents();
            Race.GrantEventAccess();
            for (var i = 0; i < Race.MaxLvlsProgress; i++) Race.ApplyUserProgress();
        });
        Visit(Tablet, AwaitEvents);
        Visit(Phone, () =>
        {
            AwaitEvents();
            Win(2);
            Assert.True(Pass.CompleteStage() && Pass.ReceiveReward(1, isGold: false, isSilent: true) && Race.TakeReward());
            Race.OnRewardActionFinished();
        });

        Studio.Faults.Add(Route, Fault.ServerError, Faults.Always);
        Launch(Tablet);
        AwaitEvents();
        Assert.Equal((0, 0), (Pass.Stage, Race.WinningPlace));
        Studio.Faults.Heal();
        Player.DoModificationsSyncFromServer(fullReload: false);
        Studio.Until(Game, static () => !Player.IsServerSyncInProgress);

        Assert.Equal((1, 9, 0b10u), (Pass.Stage, Pass.MaxProgress, Pass.ReceivedRewardBitmap));
        Assert.False(Race.TakeReward());
    }

    static void ComeOfAge()
    {
        foreach (var won in Levels.Levels.Take(5)) won.Complete();
        Wind(5.2);
        Saving.Now();
    }

    /// <summary>Their pictures may be fetched only after the lobby's pass; the next lobby then makes another.</summary>
    void AwaitEvents()
    {
        BaseSinglePlayerEvent[] both = [Pass, Race.skyRaceEvent];
        Studio.Until(Game, () => both.All(static each => each.IsActive || each.IsReadyToActivate));
        Manager.Run(Manager.TryActivateEvents());
        Studio.Until(Game, () => both.All(static each => each.IsReallyActivated));
    }
}
