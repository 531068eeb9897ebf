using System.Numerics;

namespace Spindrift.Framework;

/// <summary>The steps of one kind of reward sequence, in order.</summary>
public sealed class ContainerRewardData : Component
{
    /// <summary>Buttons that are hidden when the sequence starts.</summary>
    public SceneObject[] BlobButtons = [];

    /// <summary>Text keys; empty for the default texts.</summary>
    public string headerLocalization = "", descriptionLocalization = "";

    /// <summary>Real seconds before anything appears.</summary>
    public float Delay;

    public bool Blackout;

    /// <summary>Whether to play the container's animation "ui" at the start, and "uiClose" when the rewards are claimed.</summary>
    public bool UI;

    /// <summary>
    /// Whether this object first flies to the container, using <see cref="PresetName"/>, and ends at the scale <see cref="scaleTo"/>.
    /// </summary>
    public bool FlyContainer;

    public string PresetName = "";
    public Vector3 scaleTo;

    /// <summary>Whether the container opens and the rewards pop out. Otherwise they simply appear.</summary>
    public bool Open;

    /// <summary>Plays the animations "open" and "click".</summary>
    public AbstractAnimatableBehaviour? OpenAnimatable;

    public string RewardsPresetName = FlightPresets.PopOut;
    public float DelayBetweenRewardsPopOut = 0.1f;
    public bool Appear, WaitForClaimClick;

    /// <summary>Whether the popup closes when the rewards are claimed.</summary>
    public bool ClosePopup;

    public PlinthUIPopup? Popup;
    public bool Final;

    /// <summary>How rewards disappear if they do not specify it themselves.</summary>
    public ContainerRewardItemType defaultType = ContainerRewardItemType.Destination;

    public bool ShowTopPanel;

    public IEnumerator OpenAnimation => OpenAnimatable.PlayUntilStill("open");

    public void CLick() => OpenAnimatable.Live()?.StartAnimation("click");
}
