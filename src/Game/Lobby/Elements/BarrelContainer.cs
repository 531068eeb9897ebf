namespace Spindrift.Lobby;

/// <summary>A panel that stands before a level: its title, and buttons to play it or go back. Events derive their own.</summary>
public class BarrelContainer : Component
{
    public IText? lvlTitleLabel;
    public Button? playButton, closeButton;
    public bool hideDefaultBarrelContainer;

    /// <summary>Empty for "Level …".</summary>
    public string LevelTitleLocalizationKey = "";

    /// <summary>Shows it; the actions of earlier calls stay. True when it takes the place of the usual panel.</summary>
    public virtual bool Setup(string lvlTitle, Action? playButtonAction, Action? closeButtonAction)
    {
        Object.ActiveSelf = true;
        lvlTitleLabel?.Text = Loc.Format(string.IsNullOrEmpty(LevelTitleLocalizationKey) ? "level_n" : LevelTitleLocalizationKey, lvlTitle);
        playButton?.Clicked += playButtonAction;
        closeButton?.Clicked += closeButtonAction;
        AfterSetup();
        return hideDefaultBarrelContainer;
    }

    protected virtual void AfterSetup() { }
}
