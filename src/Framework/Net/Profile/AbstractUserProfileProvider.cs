namespace Spindrift.Framework;

/// <summary>The player's profile, for reading and changing on the main thread. Save it after lasting changes.</summary>
public abstract partial class AbstractUserProfileProvider
{
    public const int ADVERTISEMENT_MODELS_KEEP_DAYS = 30;

    /// <summary>How many sessions are kept. Code that counts them only needs to know whether there were a few.</summary>
    public const int MAX_STORED_SESSIONS = 200;

    readonly Queue<Action> _deferred = [];

    public event Action? LevelDataAdded;

    public event Action<AbstractUserProfileProvider>? UserProfileDataLoaded, UserProfileDataSaved;

    /// <summary>The profile's record; null until it has loaded.</summary>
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

    /// <summary>Null until the record has loaded.</summary>
    public List<AdvertismentModel>? VipRewardModels => UserProfileModel?.VipRewardModels;

    public int MaximalWonLevel
    {
        get => UserProfileModel?.maximalWonLevel ?? 0;
        set => SetAfterLoadingCompleted(() => Model.maximalWonLevel = value);
    }

    /// <summary>The player's focus group; the build's default until the record has loaded and names another.</summary>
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

    /// <summary>The number of purchases. The server may not know the latest ones yet, so the higher count is used.</summary>
    public int PurchasesCount => Math.Max(AmountProductsBuy, LocalPurchaseModels.Count);

    public float AverageOrderValue => AmountProductsBuy == 0 ? 0 : AmountMoneySpentUsd / AmountProductsBuy;

    public DateTime LastPurchaseDateTime => UnreportedPurchase ?? LastServerPurchaseDateTime;

    /// <summary>Days since the last purchase; -1 if there was none.</summary>
    public int DaysSinceLastPurchase => UnreportedPurchase is { } date ? Math.Max(0, (DateTimeProvider.Now - date).Days) : LastPurchase;

    public bool IsPurchaser => Model.IsPurchaser
        || LocalPurchaseModels is [.., var last] && (DateTimeProvider.Now - last.Date).TotalDays < UserProfileModel.IS_PURCHASER_TIMEOUT;

    protected UserProfileModel Model => UserProfileModel ?? throw new InvalidOperationException("The profile is not loaded yet");

    /// <summary>Date of the last purchase on this device, if it is later than the last one known to the server.</summary>
    DateTime? UnreportedPurchase => LocalPurchaseModels is [.., var last] && last.Date > LastServerPurchaseDateTime ? last.Date : null;

    public static void PruneOldAdvertisementModels(UserProfileModel model)
    {
        var cutoff = DateTimeProvider.Now.AddDays(-ADVERTISEMENT_MODELS_KEEP_DAYS);
        foreach (var list in new[] { model.AdvertismentModels, model.AdvertismentVisitModels, model.VipRewardModels })
            list.RemoveAll(ad => ad.ShowTime < cutoff);
    }

    public abstract void LoadUserProfile();

    public abstract void SaveUserProfile();

    /// <summary>Runs the action when the record has loaded; at once if it already has. Several run in order.</summary>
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
