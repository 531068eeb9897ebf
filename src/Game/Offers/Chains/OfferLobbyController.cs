/*
 * Brings a due offer to the player through the lobby's queue and keeps buttons for active ones.
 * InitOfferLobbyController takes the current manager and registers with it; the manager answers by
 * calling InitOfferController, and repeats the deinit and init pair after a sync that changed
 * something. Due offers and new prices only make the queue look again, and CheckCondition and
 * Execute then decide whether ShowPopup runs. The flag isRemovable carries the decision to leave
 * the queue until the next InitOfferController resets it.
 */
using Spindrift.Level;
using Spindrift.Lobby;
using Spindrift.Shop;
using static Spindrift.Framework.OfferUserData;

namespace Spindrift.Offers;

/// <summary>The step of the lobby's queue that shows an offer when it is due. It also manages the button of an active offer.</summary>
public sealed class OfferLobbyController : AbstractScenarioItem, IOfferController, ISceneComponent
{
    public enum OfferShowOnResult
    {
        Lose,
        Any,
    }

    /// <summary>Button for offers whose popup variant has none of its own.</summary>
    public AssetReference? iconReference;

    public OfferPopupProvider? popupProvider;

    readonly Dictionary<OfferModel, BaseLobbyIcon> buttons = [];
    OfferManager? offerManager;
    OfferShowOnResult showOnResult;
    int minLevel = 50;
    bool isRemovable;

    public bool IsInited { get; private set; }

    public override bool IsRemovable => isRemovable;

    public override bool IsPopupScenario => true;

    /// <summary>Whether the last run was lost or given up; false before the first run of a launch.</summary>
    public static bool LastInGameResultWasLoss => Resolver.Need<ILobbyToInGamePasser>().LastInGameResultEventArgs is { } result
        && (result.GetArg("eventId") is not string id || id == LoseScenarioEvents.Lose.name || id == LoseScenarioEvents.PrematureExit.name);

    public bool CanOfferBeShown => IsInited && Resolver.Find<IDialoguesModule>() is not { IsConversationActive: true }
        && !Resolver.Need<IPopupManager>().IsPopupOpenedOrOpening && !Resolver.Need<SceneLoaderManager>().sceneLoading;

    /// <summary>
    /// The manager lists offers in reverse order of the file, so if two were due, the one defined
    /// last would be taken.
    /// </summary>
    OfferModel? Due => offerManager?.GetOffers(OfferState.shouldBeStarted).FirstOrDefault();

    /// <summary>
    /// Needs both the selling price and the full price of each product. An offer without current
    /// products counts as not loaded, which makes the step wait in the queue; PricesChanged has it
    /// checked again.
    /// </summary>
    public static bool PricesLoaded(OfferModel offer) => offer.CurrentOfferProducts is { } current
        && Array.TrueForAll(current.products, static sold => sold.productModel.HasPrice() && sold.fullPriceProductModel.HasPrice());

    /// <summary>If no offer can be shown during this visit, the step runs once to leave the queue.</summary>
    public override bool CheckCondition()
    {
        // Once set, the flag stays set through later checks. The level has to exceed minLevel:
        // with 50, a player at level 50 sees no offer and one at 51 does.
        isRemovable |= offerManager is null || (showOnResult == OfferShowOnResult.Lose && !LastInGameResultWasLoss)
            || Resolver.Need<AbstractGEManager>().getLevelManager().GetUserLevel() <= minLevel;
        return isRemovable || (CanOfferBeShown && Due is { } offer && PricesLoaded(offer));
    }

    public override void Execute()
    {
        if (!isRemovable && Due is { } offer) ShowPopup(offer, FinishExecute, addIcon: true);
        else FinishExecute();
    }

    public void InitOfferLobbyController()
    {
        offerManager = OfferManager.Current;
        Resolver.Need<GameParameters>().OnChanged += SetupParameters;
        Resolver.Need<BillingManager>().PricesChanged += LookAgain;
        // Settings are read before registering, since registering runs InitOfferController at
        // once, and that already asks the queue to look again with minLevel and showOnResult.
        SetupParameters();
        RegisterOfferController();
    }

    public void RegisterOfferController() => offerManager?.RegisterOfferController(this);

    /// <summary>
    /// The manager calls DeinitOfferController in return, so buttons and event handlers go too.
    /// </summary>
    public void UnregisterOfferController() => offerManager?.UnregisterOfferController(this);

    public void InitOfferController()
    {
        if (offerManager is null) return;
        offerManager.OfferFinished += OnOfferFinished;
        offerManager.OfferCanBeShown += OnOfferDue;
        (isRemovable, IsInited) = (false, true);
        // IsInited must be true by now, or CreateButton would return without adding anything.
        foreach (var offer in offerManager.GetOffers(OfferState.active)) CreateButton(offer);
        LookAgain();
    }

    public void DeinitOfferController()
    {
        IsInited = false;
        offerManager?.OfferFinished -= OnOfferFinished;
        offerManager?.OfferCanBeShown -= OnOfferDue;
        // The keys are copied because DestroyButton removes entries from the dictionary while the
        // loop runs.
        foreach (var offer in buttons.Keys.ToArray()) DestroyButton(offer);
    }

    /// <param name="callback">Called once, when the popup has closed or could not open.</param>
    public void ShowPopup(OfferModel offer, Action? callback, bool addIcon)
    {
        // Asking the provider may already assign and store a variant, even if the popup then can't
        // open. The offer gets the same variant at the next try.
        var popupName = popupProvider?.GetPopupAndIconName(offer).popupName ?? offer.popupName;
        if (!CanOfferBeShown) GiveUp();
        else if (PopupManager.Instance!.CanPopupBeCreated(popupName))
            offerManager!.ShowOfferPopup(offer, popupName, null, Closed, _ => GiveUp());
        else
        {
            Log.Info($"Unable to create offer popup {popupName} cancelling scenario");
            GiveUp();
        }

        void Closed(Popup? popup)
        {
            // If the popup has not started its offer, leave the queue, or it would open again and again.
            isRemovable |= offerManager.GetOfferState(offer) == OfferState.shouldBeStarted;
            // CreateButton checks the state itself, so an offer that the popup left unstarted gets
            // no button.
            if (addIcon) CreateButton(offer);
            callback?.Invoke();
        }

        void GiveUp()
        {
            isRemovable = true;
            callback?.Invoke();
        }
    }

    /// <summary>Adds the button of an active offer, unless its bundle would have to be downloaded.</summary>
    public void CreateButton(OfferModel offer)
    {
        if (!IsInited || offerManager?.GetOfferState(offer) != OfferState.active) return;
        // A variant may bring its own button. Offers that name their popup have none in their pair
        // and get iconReference.
        var link = popupProvider?.GetPopupAndIconName(offer).iconRef ?? iconReference;
        if (link is not { IsEmpty: false, RequiredBundleExists: true }) return;
        if (S.DI<LobbyIconContainerManager>()?.AddIcon(offer.Name, link) is not { } icon) return;
        buttons[offer] = icon;
        icon.Init(() => ShowPopup(offer, null, addIcon: false), offerManager.GetOfferTimer(offer)?.Timer);
        (icon as OfferButton)?.Setup(offer);
        icon.Show();
    }

    public void DestroyButton(OfferModel offer)
    {
        // The entry is removed first, so a second call for the same offer does nothing, and an
        // icon that is already destroyed is merely forgotten.
        if (!buttons.Remove(offer, out var icon) || icon.IsDestroyed) return;
        S.DI<LobbyIconContainerManager>()?.RemoveIcon(offer.Name);
        icon.Object.Destroy();
    }

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(IOfferController), this);

    /// <summary>
    /// Clearing the buttons comes before unregistering, which ends in DeinitOfferController and
    /// would otherwise remove them one by one.
    /// </summary>
    protected override void Destroyed()
    {
        Resolver.Find<GameParameters>()?.OnChanged -= SetupParameters;
        Resolver.Find<BillingManager>()?.PricesChanged -= LookAgain;
        buttons.Clear();        // the buttons are destroyed with the lobby
        UnregisterOfferController();
    }

    static void LookAgain() => S.DI<LobbyIdleScenario>()?.LookAgain();

    void OnOfferDue(OfferModel offer) => LookAgain();

    void SetupParameters()
    {
        var settings = Resolver.Need<GameParameters>().Data["offers"];
        minLevel = settings.GetInt("minLevel", minLevel);
        // Any value but the exact "any" means that a loss is required. minLevel, in contrast,
        // passes its present value as the fallback.
        showOnResult = settings.GetString("showOnResult", "lose") == "any" ? OfferShowOnResult.Any : OfferShowOnResult.Lose;
    }

    void OnOfferFinished(OfferModel offer)
    {
        popupProvider?.OnOfferFinished(offer);
        DestroyButton(offer);
    }
}
