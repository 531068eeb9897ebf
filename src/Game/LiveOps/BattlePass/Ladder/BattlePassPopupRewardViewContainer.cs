namespace Spindrift.LiveOps;

/// <summary>A row of the ladder: free reward, stage number and gold reward.</summary>
/// <param name="goldButtonCallback">Button action of the bubble at a locked gold reward.</param>
/// <param name="defaultButtonCallback">Button action of the bubble at an unlocked gold reward.</param>
public sealed class BattlePassPopupRewardViewContainer(
    BattlePassEvent pass, int index, BattlePassMainPopupBlob blob, Action goldButtonCallback, Action defaultButtonCallback) : Component
{
    public const float Height = 214;

    /// <summary>Whether rewards are shown in a popup; otherwise the goods fly from their cell.</summary>
    public bool useRewardPopup = true;

    readonly BadgeFace _disc = new();
    readonly Label stageIndexText = Fonts.Number(46).Says($"{index}");

    bool? isCompleted;

    public BattlePassPopupRewardView Free { get; private set; } = null!;

    public BattlePassPopupRewardView Gold { get; private set; } = null!;

    public void UpdateContainer()
    {
        var completed = pass.CurrentStageIndex >= index;
        if (completed && isCompleted == false) Swell.Play(_disc.Object, power: 2);
        isCompleted = completed;
        (_disc.Tones, stageIndexText.Color) = completed ? (Tones.Primary, Palette.Ink) : (Tones.Neutral, Palette.Foam);
        Free.UpdateView(completed, pass.IsRewardReceived(index, isGold: false), isLocked: false);
        Gold.UpdateView(completed, pass.IsRewardReceived(index, isGold: true), isLocked: !pass.IsGoldStatus);
    }

    /// <summary>Claims the row's rewards, like taps on their buttons.</summary>
    public void ReceiveReward(bool isSimpleReward, bool isGoldReward)
    {
        if (isGoldReward) Gold.ReceiveReward();
        if (isSimpleReward) Free.ReceiveReward();
    }

    public void ShowBlob(bool isGold)
    {
        var isLocked = isGold && !pass.IsGoldStatus;
        var text = Loc.Get(isLocked ? "battlePassGoldBlobText" : "battlePassBlobText");
        var more = isLocked ? goldButtonCallback : isGold ? defaultButtonCallback : null;
        (isGold ? Gold : Free).ShowBlob(blob, text, Loc.Get("more_info"), more);
    }

    internal SceneObject Build(float y)
    {
        (Free, Gold) = (Cell(isGold: false), Cell(isGold: true));
        return this.At(0, y, Screen.CanvasWidth, Height,
            Free.Build(40), Gold.Build(618), _disc.At(499, 47, 82, 82, stageIndexText.In(Box.Fill()))).Named($"Stage{index}");
    }

    protected override void Enable() => UpdateContainer();

    BattlePassPopupRewardView Cell(bool isGold) =>
        new(pass, index, isGold) { Tapped = () => ShowBlob(isGold), Claimed = () => Receive(isGold) };

    void Receive(bool isGold)
    {
        blob.Hide();
        if (!useRewardPopup && pass.IsRewardWaiting(index, isGold) && !IsDestroyed) (isGold ? Gold : Free).ShowReward();
        pass.ReceiveRewardInTurn(index, isGold, isSilent: !useRewardPopup);
    }
}
