namespace Spindrift.LiveOps;

/// <summary>A row of the ladder: the free reward, the number of the stage, and the gold reward.</summary>
/// <param name="goldButtonCallback">For the bubble of a gold reward that is locked.</param>
/// <param name="defaultButtonCallback">And of one that is not.</param>
public sealed class BattlePassPopupRewardViewContainer(
    BattlePassEvent pass, int index, BattlePassMainPopupBlob blob, Action goldButtonCallback, Action defaultButtonCallback) : Component
{
    public const float Height = 214;

    /// <summary>Off, the goods fly from their cell, and no popup shows them.</summary>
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

    /// <summary>As a tap on the claim of either cell.</summary>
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
