using Spindrift.Reports;


namespace Spindrift.LiveOps;

/// <summary>
/// The golden ticket. Its product gives a resource, which the season takes as soon as it can: so a ticket that the store delivers
/// late, after a kill or between two seasons, is never lost.
/// </summary>
public sealed partial class BattlePassEvent : IUserAvatarDecorator
{
    public const string TicketResource = "goldTicket", GoldenTicketKey = "goldenTicket";

    const int lifesGoldenStatusValue = 8;

    public string goldenTicketProductName = "golden_ticket";

    public event Action? GoldenTicketBought;

    public bool IsGoldStatus { get; private set; }

    public bool CanBuyGoldStatus => IsReallyActivated && !IsGoldStatus && IsTutorCompleted;

    /// <summary>The most lives once the ticket is gone.</summary>
    public int PreviousLifeMaxValue
    {
        get => GetIntUserDataValue(GEM.Resources.LifeResourceName, 5);
        set => SetIntUserDataValue(GEM.Resources.LifeResourceName, value);
    }

    bool IUserAvatarDecorator.NeedGoldenFrame => IsGoldStatus;

    static ServerSidePrefs? ServerPrefs => Resolver.Find<ServerSidePrefs>();

    /// <summary>Opens the gold track of the season that runs, and uses up a ticket if the player holds one.</summary>
    public void BuyGoldStatus()
    {
        if (IsGoldStatus || !IsReallyActivated || IsOnTimeoutAlreadyCalled) return;
        IsGoldStatus = true;
        if (Resource(TicketResource) is { Value: > 0 } tickets) Change(tickets, -1);
        ServerPrefs?.SetValueToString(GoldenTicketKey, true);
        MarkRewardAsReceived(0, isGold: true);
        SaveEventProgress();
        SetMaxLifeValue(lifesGoldenStatusValue, fills: true);
        SomethingChangedInvoke();
        Events.Tell(GoldenTicketBought);
    }

    public void RegistrateDecorator() => Resolver.Find<IAvatarContainer>()?.RegistrateAvatarDecorator(this);

    public void UnregistrateDecorator() => Resolver.Find<IAvatarContainer>()?.UnregistrateAvatarDecorator(this);

    /// <param name="fills">Otherwise the player keeps the lives that fit.</param>
    void SetMaxLifeValue(int value, bool fills)
    {
        if (Resource(GEM.Resources.LifeResourceName) is not { } lives) return;

        // By force: no modification can lower a maximum.
        var now = TimeUtils.GetUnixTimeStamp();
        lives.SetIntValue(ResourceUserData.maxValueFieldName, value, null, now, force: true);
        lives.SetIntValue(ResourceUserData.incrementalMaxValueFieldName, value, null, now, force: true);
        Resolver.Find<IResourceHints>()?.HintResourceChange("battlepass");
        Change(lives, (fills ? value : Math.Clamp(lives.Value, 0, value)) - lives.Value);
    }

    /// <summary>For a ticket that was bought on another device: the maximum does not travel.</summary>
    void RaiseLives()
    {
        if (IsGoldStatus && Resource(GEM.Resources.LifeResourceName) is { IncrementalMaxValue: < lifesGoldenStatusValue })
            SetMaxLifeValue(lifesGoldenStatusValue, fills: false);
    }

    void ReturnTicket()
    {
        if (IsGoldStatus) SetMaxLifeValue(PreviousLifeMaxValue, fills: false);
        if (ServerPrefs?.GetBool(GoldenTicketKey, false) == true) ServerPrefs.SetValueToString(GoldenTicketKey, false);
        UnregistrateDecorator();
    }

    /// <summary>Not in the middle of the list that has brought it.</summary>
    IEnumerator RedeemTicketSoon()
    {
        yield return null;
        if (Timer.IsActive && Resource(TicketResource) is { Value: > 0 }) BuyGoldStatus();
    }

    ResourceUserData? Resource(string name) => geManager.getModelManager().Named<ResourceModel>(name)?.ResourceUserData;

    void Change(ResourceUserData resource, long delta) =>
        geManager.getUserDataManager().applayUDModifications(resource.CreateModificationByValue(delta));
}
