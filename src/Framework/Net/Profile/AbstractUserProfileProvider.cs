namespace Spindrift.Framework;

/// <summary>
/// The player's profile, as everybody reads and changes it; main thread only. Whoever changes something that must last saves afterwards.
/// </summary>
public abstract partial class AbstractUserProfileProvider
{
    public const int ADVERTISEMENT_MODELS_KEEP_DAYS = 30;

    /// <summary>Older ones go: whoever counts sessions only asks whether there were at least a few.</summary>
    public const int MAX_STORED_SESSIONS = 200;

    readonly Queue<Action> _deferred = [];

    public event Action? LevelDataAdded;

    public event Action<AbstractUserProfileProvider>? UserProfileDataLoaded, UserProfileDataSaved;

    /// <summary>Null until it is loaded.</summary>
    public UserProfileModel? UserProfileModel
    {
        get;
        set
        {
            field = value;
            while (ModelLoaded && _deferred.TryDequeue(out var setter)) setter();
        }
    }

    public bool ModelLoaded => UserProfileModel != null;

    /// <summary>Null until the record is loaded.</summary>
    public List<AdvertismentModel>? VipRewardModels => UserProfileModel?.VipRewardModels;

    public int MaximalWonLevel
    {
        get => UserProfileModel?.maximalWonLevel ?? 0;
        set => SetAfterLoadingCompleted(() => Model.maximalWonLevel = value);
    }

    /// <summary>The build's default until the record is loaded and names another.</summary>
    public string FocusGroupId
    {
        get => UserProfileModel?.focusGroupId is { Length: > 0 } id ? id : $"{CustomBuildSettings.Instance.defaultFocusGroupId}";
        set => SetAfterLoadingCompleted(() => Model.focusGroupId = value);
    }

    public FocusGroupInfo FocusGroup
    {
        get => UserProfileModel switch
        {
            { focusGroupId.Length: > 0, currentFocusGroupInfo: { } known } => known,
            { } model when int.TryParse(model.focusGroupId, StringTools.culture, out var id) => new FocusGroupInfo(id),
            _ => CustomBuildSettings.Instance.GetDefaultFocusGroup(),
        };
        set => SetAfterLoadingCompleted(() => Model.currentFocusGroupInfo = value);
    }

    public UserSessionModel CurrentSession => SessionModels[^1];

    public int LevelsInCurrentSession => LevelModels.Count(run => run.StartTime >= CurrentSession.StartTime);

    /// <summary>The server may not have heard of the latest ones.</summary>
    public int PurchasesCount => Math.Max(AmountProductsBuy, LocalPurchaseModels.Count);

    public float AverageOrderValue => AmountProductsBuy == 0 ? 0 : AmountMoneySpentUsd / AmountProductsBuy;

    public DateTime LastPurchaseDateTime => UnreportedPurchase ?? LastServerPurchaseDateTime;

    /// <summary>-1 when there was none.</summary>
    public int DaysSinceLastPurchase => UnreportedPurchase is { } date ? Math.Max(0, (DateTimeProvider.Now - date).Days) : LastPurchase;

    public bool IsPurchaser => Model.IsPurchaser
        || LocalPurchaseModels is [.., var last] && (DateTimeProvider.Now - last.Date).TotalDays < UserProfileModel.IS_PURCHASER_TIMEOUT;

    protected UserProfileModel Model => UserProfileModel ?? throw new InvalidOperationException("The profile is not loaded yet");

    /// <summary>When this device has sold something after the last purchase that the server knows.</summary>
    DateTime? UnreportedPurchase => LocalPurchaseModels is [.., var last] && last.Date > LastServerPurchaseDateTime ? last.Date : null;

    public static void PruneOldAdvertisementModels(UserProfileModel model)
    {
        var cutoff = DateTimeProvider.Now.AddDays(-ADVERTISEMENT_MODELS_KEEP_DAYS);
        foreach (var list in new[] { model.AdvertismentModels, model.AdvertismentVisitModels, model.VipRewardModels })
            list.RemoveAll(ad => ad.ShowTime < cutoff);
    }

    public abstract void LoadUserProfile();

    public abstract void SaveUserProfile();

    /// <summary>At once, or in their order as soon as the record is there.</summary>
    public void SetAfterLoadingCompleted(Action someSetter)
    {
        if (ModelLoaded) someSetter();
        else _deferred.Enqueue(someSetter);
    }

    public void ChangeModel(Action change) => SetAfterLoadingCompleted(change);

    public void AddSession(UserSessionModel sessionModel) => ChangeModel(() =>
    {
        SessionModels.Add(sessionModel);
        SessionModels.RemoveRange(0, Math.Max(0, SessionModels.Count - MAX_STORED_SESSIONS));
        WinLevelModelsInCurrentSession = [];
    });

    public void AddAdvertisement(AdvertismentModel model) => ChangeModel(() => AdvertisementModels.Add(model));

    public void AddAdvertisementVisit(AdvertismentModel model) => ChangeModel(() => AdvertisementVisitModel.Add(model));

    public void AddVipReward(AdvertismentModel model) => ChangeModel(() => Model.VipRewardModels.Add(model));

    public void AddLocalPurchase(PurchaseModel model) => ChangeModel(() => LocalPurchaseModels.Add(model));

    public void ReplacePurchases(IEnumerable<PurchaseModel> models) => ChangeModel(() => Model.PurchaseModels = [.. models]);

    public void OnLevelDataAdded() => Events.Tell(LevelDataAdded);

    protected void OnLoaded() => Events.Tell(UserProfileDataLoaded, this);

    protected void OnSaved() => Events.Tell(UserProfileDataSaved, this);
}
