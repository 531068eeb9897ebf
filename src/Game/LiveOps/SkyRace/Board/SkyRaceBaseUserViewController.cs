/*
 * Fills one racer's row from its record with portrait, name, place and score. Init has to come
 * first, since it supplies the controller that the score text needs, and it may be called again to
 * refresh the row.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Base of a racer's row on the board.</summary>
public abstract class SkyRaceBaseUserViewController : Component
{
    protected readonly Label nameContainer = new Label().Shrinks(24), lvlCounter = new();

    protected BaseSkyRaceController controller = null!;

    SkyRacePlayerData? _portrayed;

    public event Action? RequireRewardActionEvent;

    /// <summary>The place from 0.</summary>
    public int CurPlace { get; private set; }

    /// <summary>The part that swells when the racer gains a point.</summary>
    public SceneObject ArtContainer { get; } = new("Art", Box.Of(0, 0));

    protected SceneObject avatarContainerParent { get; } = new("Portrait", Box.Of(0, 0));

    public void Init(UserAvatarContainer? avatarContainer, SkyRacePlayerData record, BaseSkyRaceController controller)
    {
        (this.controller, Object.ActiveSelf) = (controller, true);
        // The portrait is built on the first call only; later calls renew the place, name and
        // score.
        if (_portrayed is null)
        {
            var view = record.IsCurUser
                ? avatarContainer?.CreateCurrentAvatarView(avatarContainerParent)
                : avatarContainer?.CreateView(record.PlayerAvatarName, avatarContainerParent);
            view?.Frame?.Rim = Palette.Lamp;
        }
        UpdateView(_portrayed = record);
    }

    public void SetUserProgress(int progress) => lvlCounter.Text = $"{progress}/{controller.MaxLvlsProgress}";

    public void InvokeStartRewardActionEvent() => Events.Tell(RequireRewardActionEvent);

    protected virtual void UpdateView(SkyRacePlayerData record)
    {
        // This is a copy, so the row keeps its place until the next update even if the racers are
        // sorted again.
        CurPlace = record.PlayerPlace;
        // The player's record carries the fixed key "user", so the chosen name is shown instead,
        // or the text for "you" if that is missing or empty.
        nameContainer.Text = !record.IsCurUser ? record.PlayerName
            : Resolver.Find<IDialoguesModule>()?.GetLuaString("Name") is { Length: > 0 } chosen ? chosen
            : Loc.Get("you");
        SetUserProgress(record.playerScore);
    }
}
