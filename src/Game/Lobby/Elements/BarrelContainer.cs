namespace Spindrift.Lobby;

/// <summary>A panel before the start of a level, with a title and buttons to play or go back. Events derive their own.</summary>
public class BarrelContainer : Component
{
    public IText? lvlTitleLabel;
    public Button? playButton, closeButton;
    public bool hideDefaultBarrelContainer;

    /// <summary>The text key of the title. When empty, the title reads "Level …".</summary>
    public string LevelTitleLocalizationKey = "";

    /// <summary>Shows the panel. Returns true when it replaces the usual one. The actions of earlier calls stay attached.</summary>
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
