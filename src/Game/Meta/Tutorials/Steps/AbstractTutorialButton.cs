using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Redirects a tutorial task from its object to the button that is currently visible.</summary>
public abstract class AbstractTutorialButton : Component
{
    public abstract SceneObject? TutorialButton { get; }
}

/// <summary>Redirects a tutorial task to the Play button of the visible chapter.</summary>
public sealed class ChapterTutorialButton : AbstractTutorialButton
{
    public override SceneObject? TutorialButton
    {
        get
        {
            var fields = Object.AllBelow<MainMenuChapterField>(inactive: true);
            return (fields.Find(static chapter => chapter.IsShown) ?? fields.FirstOrDefault())?.TutorialButton;
        }
    }
}
