using Spindrift.PlayerData;

namespace Spindrift.Lobby;

/// <summary>A step of the lobby that asks for feedback once per installation, if enabled and the player has come far enough.</summary>
public sealed class RatingFeedbackScenario : AbstractScenarioItem
{
    public const string FEEDBACK_KEY = "RatingFeedback", FEEDBACK_REQUIRED = "IsFeedbackRequired", FEEDBACK_POPUP = "RatingFeedback",
        FEEDBACK_SHOWED = "RatingFeedbackShowed";

    static readonly OneTimeFlag s_showed = new(FEEDBACK_SHOWED);

    public int lvlShowFrom = 25;
    public string questShowFrom = "Q1_1_take_picture";

    bool _isFeedbackRequired;

    public static bool IsPopupShowed => s_showed.IsSet;

    public override bool IsRemovable => true;

    public bool IsRequiredLvl => Resolver.Need<AbstractGEManager>().getLevelManager().GetUserLevel() >= lvlShowFrom;

    public bool IsRequiredQuest => Resolver.Need<IDialoguesModule>().GetQuestState(questShowFrom) == QuestState.Abandoned;

    public bool ShouldBeShowed => !IsPopupShowed && _isFeedbackRequired && (IsRequiredQuest || IsRequiredLvl);

    public override bool IsPopupScenario => true;

    public override bool CheckCondition() => true;

    public override void Execute()
    {
        if (!ShouldBeShowed)
        {
            FinishExecute();
            return;
        }
        s_showed.TrySet();
        Resolver.Need<IPopupManager>().OpenPopup(FEEDBACK_POPUP, PopupClosedCallback: _ => FinishExecute());
    }

    protected override void Wake() =>
        _isFeedbackRequired = Resolver.Need<GameParameters>().GetBool(FEEDBACK_KEY, FEEDBACK_REQUIRED, defaultValue: false);
}
