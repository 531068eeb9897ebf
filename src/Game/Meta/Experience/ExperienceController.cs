namespace Spindrift.Meta;

/// <summary>
/// The player's experience outside of runs. The resource "exp" fills steps, which the player claims one at a time, each for a product.
/// </summary>
public sealed class ExperienceController
{
    public const string RESOURCE_NAME = "exp", MULTIPLIER_NAME = "multiplier", TEMP_NAME = "temp", EXP_TO_LVL_NAME = "expToLvl",
        POPUP_SHOW_FROM_LVL_KEY = "popupFrom", ENABLED_KEY = "enabled", REWARD_POPUP = nameof(RewardPopup), REWARD_PREFIX = "reward_exp_",
        DEFAULT_REWARD_NAME = "default", EXP_LEVEL = "expLvl";

    /// <param name="expLevel">The experience that this step takes.</param>
    /// <param name="expAccumulatedLevel">The experience that this step and all earlier ones take.</param>
    public sealed record ExperienceData(int expLevel, int expAccumulatedLevel, string productName);

    readonly GameParameters gameParameters;
    readonly AbstractGEModelManager modelManager;
    readonly AbstractGEUserDataManager udManager;
    readonly PersistentPrefsManager prefsManager;
    readonly ResourceUserData? resource;
    int multiplier = 1;

    public ExperienceController(AbstractGEManager geManager, GameParameters gameParameters, PersistentPrefsManager prefsManager)
    {
        (this.gameParameters, this.prefsManager) = (gameParameters, prefsManager);
        (modelManager, udManager) = (geManager.getModelManager(), geManager.getUserDataManager());
        resource = Resource(RESOURCE_NAME);
        if (resource is null || !(IsInitialized = UpdateParameters())) return;
        gameParameters.OnChanged += () => UpdateParameters();
        resource.ValueChangedEvent += (before, _) =>
        {
            CalculateNextLevel();
            Events.Tell(OnResourceChanged, before);
        };
    }

    /// <summary>Raised when a step was claimed. Passes the new level.</summary>
    public event Action<int>? OnCurrentLvlChanged;

    /// <summary>Raised when the experience changes. Passes the previous amount.</summary>
    public event Action<long>? OnResourceChanged;

    /// <summary>Whether the resource and the table of steps exist.</summary>
    public bool IsInitialized { get; }

    public bool Enabled { get; private set; }

    /// <summary>The campaign level from which on the lobby shows a step that can be claimed.</summary>
    public int ShowPopupFrom { get; private set; } = 1;

    public int BaseCount { get; private set; }

    public ExperienceData[] Data { get; private set; } = [];

    /// <summary>The number of claimed steps. It is always read from the saved data, as another device may have claimed one.</summary>
    public int CurrentLvl
    {
        get => Math.Max(0, prefsManager.GetInt(EXP_LEVEL, 0));
        set
        {
            if (value == CurrentLvl) return;
            prefsManager.SetInt(EXP_LEVEL, value, force: true);
            Events.Tell(OnCurrentLvlChanged, value);
        }
    }

    /// <summary>The number of reached steps. It does not fall when the experience does.</summary>
    public int NextAvailableLevel { get; private set; }

    public bool IsLvlUpAvailable => CurrentLvl < Math.Min(NextAvailableLevel, Data.Length);

    public long GlobalCount => resource?.Value ?? 0;

    /// <summary>The experience beyond the last claimed step.</summary>
    public long LocalCount => GlobalCount - (Data.ElementAtOrDefault(CurrentLvl - 1)?.expAccumulatedLevel ?? 0);

    public int NearestProgress => Nearest?.expLevel ?? 0;

    public int NearestAcummulatedProgress => Nearest?.expAccumulatedLevel ?? 0;

    /// <summary>The step that is being filled, or else the last one.</summary>
    ExperienceData? Nearest => Data.ElementAtOrDefault(Math.Min(CurrentLvl, Data.Length - 1));

    public static string GetProductName(int i) => $"{REWARD_PREFIX}{i}";

    public int CalcTotalExperience(int amount) => BaseCount + amount * multiplier;

    public void AddExperience(int amount)
    {
        if (amount <= 0 || !IsInitialized) return;
        DebugConsole.Log($"ExperienceController: AddExperience. Amount: {amount}.");
        udManager.applayUDModifications(resource!.CreateModificationByValue(amount));
        CalculateNextLevel();
    }

    /// <summary>Claims the next step if it was reached. The level rises in the frame of the grant, so both are saved together.</summary>
    public void GiveRewards()
    {
        if (!IsLvlUpAvailable) return;
        var level = CurrentLvl;
        var product = GetProduct(Data[level].productName);
        Popups.Open<RewardPopup>(popup =>
        {
            if (CurrentLvl != level) return;
            popup.ObjectiveInit(product);
            if (!popup.IsRefused) CurrentLvl = level + 1;
        });
    }

    public ProductModel GetProduct(string productName) => modelManager.Named<ProductModel>(productName) ?? GetDefaultProduct();

    public ProductModel GetDefaultProduct() => modelManager.Named<ProductModel>(REWARD_PREFIX + DEFAULT_REWARD_NAME) ?? GetErrorProduct();

    /// <summary>The reward when no product is defined: it fills up the lives.</summary>
    ProductModel GetErrorProduct()
    {
        const string Lives = GEM.Resources.LifeResourceName;
        var missing = Resource(Lives) is { } lives ? lives.IncrementalMaxValue - lives.Value : 0;
        return new ProductModel(-1, REWARD_PREFIX + DEFAULT_REWARD_NAME)
        {
            modifications = missing > 0
                ? [UDModification.createUDModification(typeof(ResourceModel), Lives, ResourceUserData.valueFieldName, null, missing)]
                : [],
        };
    }

    ResourceUserData? Resource(string name) => modelManager.Named<ResourceModel>(name)?.userData as ResourceUserData;

    /// <summary>Reads the table of steps from the game parameters. Returns false and keeps the previous table when there is none.</summary>
    bool UpdateParameters()
    {
        if (!gameParameters.Data.HasKey(RESOURCE_NAME)) return false;
        var block = gameParameters.Data[RESOURCE_NAME];
        (multiplier, BaseCount) = (block.GetInt(MULTIPLIER_NAME, 1), block.GetInt(TEMP_NAME, 1));
        (ShowPopupFrom, Enabled) = (block.GetInt(POPUP_SHOW_FROM_LVL_KEY, 1), block.GetBool(ENABLED_KEY, true));
        var steps = block[EXP_TO_LVL_NAME];
        if (steps.ToJson() is not JSONArray) return false;
        Data = new ExperienceData[steps.Count];
        for (int i = 0, sum = 0; i < Data.Length; i++) Data[i] = new(steps[i].AsInt(0), sum += steps[i].AsInt(0), GetProductName(i));
        CalculateNextLevel();
        return true;
    }

    void CalculateNextLevel()
    {
        while (NextAvailableLevel < Data.Length && GlobalCount >= Data[NextAvailableLevel].expAccumulatedLevel) NextAvailableLevel++;
    }
}
