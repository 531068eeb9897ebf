/*
 * Turns a group number into a scenario that performs the move. ChangeFG hands the scenario to the
 * lobby's idle queue if there is one, and runs it at once otherwise. Now reduces the scenario, the
 * profile and the group controller to a single stage, and Show picks the text and the state of the
 * controls by that stage.
 */
using System.Globalization;
using Spindrift.Engagement;

namespace Spindrift.DebugTools;

/// <summary>Moves the player to another test group as soon as the lobby is idle.</summary>
public class DebugToolFGChanger : BaseDebugComponent
{
    public readonly InputField inputFG = ToolParts.Field();
    public readonly Label currentFG = Info();
    public readonly PushButton button = ToolParts.Push("Change");

    /// <summary>
    /// The latest move. It is kept after it ends, and Now ignores it once it is completed.
    /// </summary>
    DebugToolFGChangerImmortalScenario? _scenario;

    static AbstractUserProfileProvider Profile => Resolver.Need<IUserProfileController>().UserProfile;

    public void ChangeFGOnClick() => ChangeFG(inputFG.Text);

    public void ChangeFG(string text)
    {
        if (!Profile.ModelLoaded) Say("Пока что не загружен userProfile");
        else if (!int.TryParse(text, CultureInfo.InvariantCulture, out var group)) Say("Введите номер ФГ");
        else
        {
            Resolver.Find<IDialoguesModule>()?.AbortConversation();

            // Written like the profile's own id, since "02" would never match.
            _scenario = CreateScenario(group.ToString(CultureInfo.InvariantCulture));
            if (S.DI<LobbyIdleScenario>() is { } idle) idle.AddIdle(_scenario, isHighPriority: true);
            else _scenario.Execute();
        }
    }

    protected virtual DebugToolFGChangerImmortalScenario CreateScenario(string target) => new() { FocusGroup = target };

    protected override SceneObject[] Layout() => [Line(currentFG), Beside(inputFG.Framed("Group number"), Does(button, ChangeFGOnClick))];

    /// <summary>
    /// Show runs again when the stage or the group changes. The id is read only once the profile is
    /// loaded.
    /// </summary>
    protected override void Init() => this.Follow(Show).Value(Now).Value(static () => Profile.ModelLoaded ? Profile.FocusGroupId : "");

    /// <summary>
    /// The order matters: an unfinished move comes first, so Queued or Moving stays visible even
    /// while the profile or the groups are not loaded.
    /// </summary>
    Stage Now() =>
        _scenario is { IsCompleted: false } move ? move.IsRunning ? Stage.Moving : Stage.Queued
        : !Profile.ModelLoaded ? Stage.NoProfile
        : Resolver.Find<FocusGroupController>() is { IsLoaded: true } ? Stage.Ready
        : Stage.NoGroups;

    void Show()
    {
        // Only Ready enables the controls, so no second move can be started from here while one is
        // queued or running.
        button.Interactable = inputFG.Interactable = Now() == Stage.Ready;
        currentFG.Text = Now() switch
        {
            Stage.NoProfile => "Загрузка UserProfile...",
            Stage.NoGroups => "Загрузка FocusGroupController...",
            Stage.Queued => "Ожидаем запуска сценария.",
            Stage.Moving => $"Мигрируем в {_scenario!.FocusGroup}...",
            _ => $"Текущая ФГ: {Profile.FocusGroupId}. Сменить на:",
        };
    }

    enum Stage { NoProfile, NoGroups, Ready, Queued, Moving }
}
