using static Spindrift.Framework.OfferUserData;

namespace Spindrift.Offers;

/// <summary>Moves from one offer to the next, and repairs the state after a long absence or a merge with another device.</summary>
public sealed partial class OfferManager
{
    /// <summary>Seconds by which a timer may differ from the clock.</summary>
    const int TimerSlack = 2;

    static bool IsForNotBought(OfferLinkModel link) => link.nextOfferModel != null
        && Array.Exists(link.conditions, static condition => condition is OfferBoughtLinkCondition { isBought: false });

    void InitOffers()
    {
        CorrectTimes();
        FinishExpiredOffers();
        List<OfferModel> open =
            [.. InOrder(OfferState.active), .. InOrder(OfferState.shouldBeStarted), .. InOrder(OfferState.soonToBeStarted)];
        if (open.Count > 1) LeaveOnlyOneOfferActiveOrPlanned(open);
        else if (open.Count == 0 && lockedOffers.Count == 0) ResolveStuckedOffers();
        CreateTimers();
    }

    /// <summary>
    /// Moves all times back by as much as the clock was ahead when they were stored; returns whether it was. A plan may lie ahead by its
    /// delay, even one that was dropped.
    /// </summary>
    static bool CorrectTimes()
    {
        var (now, longestDelay) = (CurrentTimeStamp, Offers.SelectMany(static offer => offer.links).Select(static link => link.delay)
            .DefaultIfEmpty().Max());
        var ahead = Offers.Select(static offer => offer.Data)
            .Select(data => Math.Max(data.WasDropped ? 0 : data.StartTime, data.NextStartTime - longestDelay) - now).DefaultIfEmpty().Max();
        if (ahead <= 0) return false;
        foreach (var offer in Offers)
        {
            offer.Data.MoveBack(ahead);
            OfferPurchases.MoveBack(offer, ahead);
        }
        UDManager.SaveAllUserDatas();
        return true;
    }

    /// <summary>Whether a single offer is active or planned, none has to end, and the timers are right.</summary>
    bool IsInOrder() => Offers.Count(offer => GetOfferState(offer) != OfferState.inactive) == 1 && Offers.All(offer => IsTimed(offer)
        && GetOfferState(offer) != OfferState.expired && !(IsRunning(offer) && OfferPurchases.Of(offer).WasBought));

    bool IsTimed(OfferModel offer) => (GetOfferTimer(offer), EndOfState(offer)) switch
    {
        ({ } running, { } end) => Math.Abs(running.Timer.TimeToStop - (end - CurrentTimeStamp)) <= TimerSlack,
        var (timer, due) => timer is null && due is null,
    };

    IEnumerable<OfferModel> InOrder(OfferState state) => Offers.Where(offer => GetOfferState(offer) == state);

    /// <summary>Finishes expired offers, and offers that were bought in a popup that never closed.</summary>
    void FinishExpiredOffers()
    {
        foreach (var offer in Offers)
        {
            if (!IsRunning(offer) || lockedOffers.Contains(offer)) continue;
            var bought = OfferPurchases.Of(offer);
            if (bought.WasBought || GetOfferState(offer) == OfferState.expired) FinishOffer(bought);
        }
    }

    /// <summary>
    /// Plans an offer when there is none: the one that follows the last planned offer if not bought, or else the first entry.
    /// </summary>
    void ResolveStuckedOffers()
    {
        OfferModel? last = null;
        foreach (var offer in Offers)
            if (offer.Data.NextStartTime > (last?.Data.NextStartTime ?? 0)) last = offer;
        var next = last is null ? Offers.FirstOrDefault(static offer => offer.isEntry)
            : Array.FindLast(last.links, IsForNotBought)?.nextOfferModel;
        if (next != null) UDManager.applayUDModification(next.Data.CreateOnBecameNextValidModification(CurrentTimeStamp));
        else if (last != null) Log.Error("Failed to get next offer of offer " + last.Name);
        else if (Offers.Any()) Log.Error("Failed to get any offer to start with");
    }

    /// <summary>
    /// Keeps only the offer that would end last. The others end without planning a next offer and count neither as bought nor as expired.
    /// </summary>
    void LeaveOnlyOneOfferActiveOrPlanned(List<OfferModel> open)
    {
        var keeper = open.MaxBy(offer => IsRunning(offer) ? offer.Data.ExpirationTime : (long)offer.Data.NextStartTime + offer.duration);
        List<UDModification> changes = [];
        foreach (var offer in open.Where(offer => offer != keeper))
        {
            if (IsRunning(offer)) changes.Add(offer.Data.CreateFinishedModification(Math.Max(CurrentTimeStamp, offer.Data.StartTime)));
            else changes.AddRange(offer.Data.CreateFinishedPlannedModification());
        }
        UDManager.applayUDModifications(changes);
    }

    void FinishOffer(BoughtOfferInfo boughtInfo)
    {
        var offer = boughtInfo.offerModel;
        var end = boughtInfo.WasBought ? boughtInfo.LatestBoughtTimeStamp : offer.Data.ExpirationTime;
        if (boughtInfo.WasBought && end == 0) Log.Error("latestBoughtTimeStamp == 0");
        var changes = boughtInfo.WasBought ? offer.Data.CreateBoughtModifications(end) : [offer.Data.CreateExpiredModification()];
        if (PlanNext(offer, LinkConditionArgs.CreateArgs(boughtInfo), end) is { } plan) changes.Add(plan);
        RemoveOfferTimer(offer);
        UDManager.applayUDModifications(changes);
        Send(Finished, offer, "finishTime", offer.Data.FinishedTime);
        Events.Tell(OfferFinished, offer);
    }

    UDModification? PlanNext(OfferModel offer, LinkConditionArgs args, int end)
    {
        foreach (var link in offer.links.Where(link => link.CheckConditions(args)))
        {
            var next = link.nextOfferName == OfferLinkModel.PREV_OFFER_OF_THIS ? GetLatestPrevOfferOf(offer) : link.nextOfferModel;
            if (next != null) return next.Data.CreateOnBecameNextValidModification(int.CreateSaturating((long)end + link.delay));
            Log.Error($"Failed to get next offer of offer {offer.Name} args {args}");
        }
        return null;
    }

    OfferModel? GetLatestPrevOfferOf(OfferModel offer) => GetOffers(OfferState.inactive)
        .Where(other => other.Data.FinishedTime > 0 && Array.Exists(other.links, link => link.nextOfferModel == offer))
        .MaxBy(static other => other.Data.FinishedTime);
}
