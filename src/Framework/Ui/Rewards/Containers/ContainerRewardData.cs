using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Which steps one kind of reward sequence has, in the order in which they come.</summary>
public sealed class ContainerRewardData : Component
{
    /// <summary>Hidden when it starts.</summary>
    public SceneObject[] BlobButtons = [];

    /// <summary>Keys of texts; empty for the usual ones.</summary>
    public string headerLocalization = "", descriptionLocalization = "";

    /// <summary>Real seconds before anything shows.</summary>
    public float Delay;

    public bool Blackout;

    /// <summary>The container's "ui" at the start and its "uiClose" at the claim.</summary>
    public bool UI;

    /// <summary>This object flies to the container first, by <see cref="PresetName"/>, and ends at <see cref="scaleTo"/>.</summary>
    public bool FlyContainer;

    public string PresetName = "";
    public Vector3 scaleTo;

    /// <summary>It opens, and the rewards pop out of it; otherwise they are simply there.</summary>
    public bool Open;

    /// <summary>Plays "open" and "click".</summary>
    public AbstractAnimatableBehaviour? OpenAnimatable;

    public string RewardsPresetName = FlightPresets.PopOut;
    public float DelayBetweenRewardsPopOut = 0.1f;
    public bool Appear, WaitForClaimClick;

    /// <summary>At the claim.</summary>
    public bool ClosePopup;

    public PlinthUIPopup? Popup;
    public bool Final;

    /// <summary>How rewards leave that do not say so themselves.</summary>
    public ContainerRewardItemType defaultType = ContainerRewardItemType.Destination;

    public bool ShowTopPanel;

    public IEnumerator OpenAnimation => OpenAnimatable.PlayUntilStill("open");

    public void CLick() => OpenAnimatable.Live()?.StartAnimation("click");
}
