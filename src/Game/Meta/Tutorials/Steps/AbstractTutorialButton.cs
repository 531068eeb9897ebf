using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Leads a task that aims at its object on to the button that is really on screen.</summary>
public abstract class AbstractTutorialButton : Component
{
    public abstract SceneObject? TutorialButton { get; }
}

/// <summary>Play, of the chapter that shows below it.</summary>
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
