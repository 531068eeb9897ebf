using Spindrift.Engine;
using Spindrift.Framework;
using Spindrift.Gameplay;
using Spindrift.Leaderboards;
using Spindrift.LiveOps;
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Shop;

namespace Spindrift.Tools;

/// <summary>Takes everything that a lobby gives for free, by the game's own rules.</summary>
static class Claims
{
    /// <summary>Takes what may be due when the player comes back.</summary>
    internal static void OnArrival(Career career, Ledger ledger)
    {
        // A season that is over pays what was left as a step of the lobby's queue.
        ledger.Book(Source.Pass, career.CloseWhatOpens);
        var quests = Resolver.Need<DailyQuestsManager>();
        ledger.Book(Source.Calendar, () => quests.ClaimLoginCalendar());
        ledger.Book(Source.Pickup, () =>
        {
            if (quests.ClaimDailyPickup(doubledByAd: false)) Resolver.Need<IEventBus>().Send(GameplayEvents.ShopFreePickupClaimed);
        });
        ledger.Book(Source.Boxes, Boxes);
        ledger.Book(Source.Gift, () => Gift(career));
        ledger.Book(Source.Vip, static () => Resolver.Need<PrivilegesManager>().Claim(PrivilegeOffer.DailyGift, null));
        ledger.Book(Source.League, League);
        ledger.Book(Source.Places, Places);
        AfterRun(career, ledger);
    }

    internal static void AfterRun(Career career, Ledger ledger)
    {
        ledger.Book(Source.Quests, Quests);
        ledger.Book(Source.Pass, Pass);
        ledger.Book(Source.Race, Race);
        ledger.Book(Source.Experience, () => Experience(career));
    }

    static void Boxes()
    {
        var model = Resolver.Need<BonusManager>().GetBonusModel(RandomDailyBonusModel.Kind);
        if (model?.userData is RandomDailyBonusUserData { IsUnlocked: true, IsAvailable: true } boxes)
            new BonusRewardAnimatedPurchase(model, boxes.RollNewReward().Product!, Game.Current.Root).PlayImmortal();
    }

    static void Gift(Career career)
    {
        if (Find.First<GiftLobbyIcon>() is null) return;
        Find.First<GiftsRedeemController>()!.OpenGiftPopup();
        career.Wait(static () =>
        {
            Find.First<GiftRewardPopup>()?.onCloseButton();
            return !OpenPopups.Current.IsAnyOpen;
        });
    }

    static void League()
    {
        var league = Resolver.Need<LeaderboardManager>();
        league.OnLeaderboardOpened("balance");
        if (league.GetUnclaimedReward() is { } week) league.TryClaimReward(week.cycleId, out _);
    }

    static void Places()
    {
        DailyMode[] modes = [Resolver.Need<InfiniteManager>(), Resolver.Need<TimeAttackManager>(), Resolver.Need<DuelTable>()];
        foreach (var mode in modes) mode.Rewards.Claim(mode.Rewards.UnclaimedReward);
    }

    static void Quests()
    {
        var quests = Resolver.Need<DailyQuestsManager>();
        foreach (var quest in quests.GetCurrentDayState()!.quests) quests.ClaimQuestReward(quest.templateId);
        foreach (var chest in quests.Config.Thresholds) quests.ClaimThreshold(chest.Id);
    }

    static void Pass()
    {
        if (Resolver.Need<BattlePassEvent>() is not { IsReallyActivated: true } pass) return;
        pass.AcceptEvent();
        while (pass.NeedToCompleteStage) pass.CompleteStage();
        pass.ReceiveAllRewards();
    }

    static void Race()
    {
        if (Resolver.Find<BaseSkyRaceController>() is not { IsActive: true } race) return;
        if (!race.IsEventAccepted) race.GrantEventAccess();
        else if (race.TakeReward()) race.OnRewardActionFinished();
    }

    static void Experience(Career career)
    {
        var experience = Resolver.Need<ExperienceController>();
        for (var level = experience.CurrentLvl; level < experience.NextAvailableLevel; level++)
        {
            experience.GiveRewards();
            career.CloseWhatOpens();
        }
    }
}
