namespace Spindrift.LiveOps;

/// <summary>
/// The golden ticket. Its product gives a resource that the season uses up as soon as it can, so a ticket delivered late (after a crash, or
/// between two seasons) is never lost.
/// </summary>
public sealed partial class BattlePassEvent : IUserAvatarDecorator
{
    public const string TicketResource = "goldTicket", GoldenTicketKey = "goldenTicket";

    const int lifesGoldenStatusValue = 8;

    public string goldenTicketProductName = "golden_ticket";

    public event Action? GoldenTicketBought;

    public bool IsGoldStatus { get; private set; }

    public bool CanBuyGoldStatus => IsReallyActivated && !IsGoldStatus && IsTutorCompleted;

    /// <summary>The maximum number of lives to restore when the golden ticket ends.</summary>
    public int PreviousLifeMaxValue
    {
        get => GetIntUserDataValue(GEM.Resources.LifeResourceName, 5);
        set => SetIntUserDataValue(GEM.Resources.LifeResourceName, value);
    }

    bool IUserAvatarDecorator.NeedGoldenFrame => IsGoldStatus;

    static ServerSidePrefs? ServerPrefs => Resolver.Find<ServerSidePrefs>();

    /// <summary>
    /// Opens the gold track of the running season, and uses up a ticket if the player holds one. A ticket paid for after the season's last
    /// moment is kept for the next one.
    /// </summary>
    public void BuyGoldStatus()
    {
        if (IsGoldStatus || !IsReallyActivated || IsOnTimeoutAlreadyCalled || Timer.TimeToStop <= 0) return;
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

    /// <param name="fills">Whether to fill up the lives; otherwise only those above the maximum are lost.</param>
    void SetMaxLifeValue(int value, bool fills)
    {
        if (Resource(GEM.Resources.LifeResourceName) is not { } lives) return;

        // Forced, since no modification can lower a maximum.
        var now = TimeUtils.GetUnixTimeStamp();
        lives.SetIntValue(ResourceUserData.maxValueFieldName, value, null, now, force: true);
        lives.SetIntValue(ResourceUserData.incrementalMaxValueFieldName, value, null, now, force: true);
        Resolver.Find<IResourceHints>()?.HintResourceChange("battlepass");
        Change(lives, (fills ? value : Math.Clamp(lives.Value, 0, value)) - lives.Value);
    }

    /// <summary>Raises the maximum of lives for a ticket bought on another device, since the maximum is not synchronised.</summary>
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

    /// <summary>
    /// Waits a frame, so as not to change the resource while the modifications that brought the ticket are being applied.
    /// </summary>
    IEnumerator RedeemTicketSoon()
    {
        yield return null;
        if (Resource(TicketResource) is { Value: > 0 }) BuyGoldStatus();
    }

    ResourceUserData? Resource(string name) => geManager.getModelManager().Named<ResourceModel>(name)?.ResourceUserData;

    void Change(ResourceUserData resource, long delta) =>
        geManager.getUserDataManager().applayUDModifications(resource.CreateModificationByValue(delta));
}
