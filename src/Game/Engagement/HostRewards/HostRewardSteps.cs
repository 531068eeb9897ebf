/*
 * Connects host rewards to the lobby's flow with two kinds of steps: one shows a due reward, the
 * other runs a tutorial. Both pass FinishExecute on as a callback, so a step ends only when its
 * window or tutorial has reported back. The tutorial shows a popup with an OK button, then an
 * overlay on the icon, and only then counts as completed.
 */
using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.Engagement;

/// <summary>A step of the lobby that shows a host's reward when it is due.</summary>
public abstract class HostRewardScenario(HostRewardIcon icon) : AbstractScenarioItem
{
    public override bool IsRemovable => true;

    public override bool CheckCondition() => icon.Service.IsDue;

    public override void Execute() => icon.Popups.ShowReward(FinishExecute);
}

public sealed class RevisitFromProfileRewardScenario(RevisitFromProfileIcon icon) : HostRewardScenario(icon);

public sealed class HomeScreenRewardScenario(HomeScreenShortcutIcon icon) : HostRewardScenario(icon);

/// <summary>Explains a host's reward in a popup, and then points at its button.</summary>
public abstract class HostRewardTutorial(HostRewardIcon icon) : Component, ISceneComponent
{
    /// <summary>
    /// Needs a supported host and a tutorial not yet completed. HostReward answers false for
    /// IsSupported, so on a desktop the step's condition fails.
    /// </summary>
    public bool CanShow => icon.Service is { IsSupported: true, IsTutorialCompleted: false } && Tutorials.AreShown;

    public void Show(Action? finished)
    {
        // Without a tutorial system the callback still runs, or the lobby step would never finish.
        // The tutorial is not marked as completed.
        if (TutorialSystem.Current is not { } hints)
        {
            finished?.Invoke();
            return;
        }
        // Made anew for each showing and destroyed in PointAtIcon, so that buttons do not pile up
        // in the shared popup.
        var close = new PushButton { Tones = Tones.Second }.In(Box.Of(400, 130)).Key("ok");
        hints.m_tutorialPopup.Object.Add(close);
        hints.m_tutorialPopup.ShowTutorialPopup(close, PointAtIcon, useArrow: true, "host_tutorial");

        void PointAtIcon()
        {
            close.Destroy();
            // Searches inactive objects too, and falls back to the icon itself, so the overlay
            // always gets a target.
            var button = icon.Object.AllBelow<Button>(inactive: true).FirstOrDefault()?.Object ?? icon.Object;
            hints.m_tutorialOverlay.ShowTutorialOverlay(button, Complete, useArrow: true);
        }

        void Complete()
        {
            // The setter saves the flag and raises Changed. It comes before the callback, so
            // CanShow is already false when the flow goes on.
            icon.Service.IsTutorialCompleted = true;
            finished?.Invoke();
        }
    }

    /// <summary>
    /// GetType() gives the concrete class, so the two tutorials are registered under different
    /// types.
    /// </summary>
    protected override void Wake() => SceneComponentProvider.RegisterComponent(GetType(), this);
}

public sealed class RevisitFromProfileTutorial(RevisitFromProfileIcon icon) : HostRewardTutorial(icon);

public sealed class HomeScreenShortcutTutorial(HomeScreenShortcutIcon icon) : HostRewardTutorial(icon);

public abstract class HostRewardTutorialScenario<TTutorial> : AbstractScenarioItem where TTutorial : HostRewardTutorial
{
    public override bool IsRemovable => true;

    /// <summary>
    /// A tutorial that is not found fails the condition, so Execute can demand it with Need.
    /// </summary>
    public override bool CheckCondition() => S.DI<TTutorial>() is { CanShow: true };

    public override void Execute() => Resolver.Need<TTutorial>().Show(FinishExecute);
}

public sealed class RevisitFromProfileTutorialScenario : HostRewardTutorialScenario<RevisitFromProfileTutorial>;

public sealed class HomeScreenShortcutTutorialScenario : HostRewardTutorialScenario<HomeScreenShortcutTutorial>;
