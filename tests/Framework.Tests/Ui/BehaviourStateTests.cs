/*
 * Walks the menu states through two elements, one shown in two states and one in a single state,
 * and compares both the visible result and the order of events. The local Show switches the state,
 * lets the fade run and checks that alpha and touch blocking agree.
 */
namespace Spindrift.Tests;

public sealed class BehaviourStateTests
{
    [Fact]
    public void Each_state_shows_its_own_elements_and_raises_its_event()
    {
        using var game = TestGame.Start();
        var states = new BehaviourStates();
        UIDisplayElement hud = new(BehaviourElements.StartAgain, BehaviourElements.Level), end = new(BehaviourElements.EndOfLevel);
        CanvasGroup hudGroup = new(), endGroup = new();
        game.Add(new SceneObject("Hud", Box.Fill()) { hudGroup, hud });
        game.Add(new SceneObject("End", Box.Fill()) { endGroup, end });
        var told = new List<string>();
        states.OnBehaviourMenuElementsCalledAction += told.Add;
        hud.OnElementOpenedAction += () => told.Add("hud opened");
        hud.OnElementClosedAction += () => told.Add("hud closed");

        // With the game clock stopped, the fades must still finish within the half second that
        // Show plays.
        Time.Scale = 0;
        Show(BehaviourElements.Level, hud: 1, end: 0);
        Show(BehaviourElements.StartAgain, hud: 1, end: 0);
        Show(BehaviourElements.EndOfLevel, hud: 0, end: 1);
        Show(BehaviourElements.Lobby, hud: 0, end: 0);
        Show(BehaviourElements.FirstLobby, hud: 0, end: 0);
        Show(BehaviourElements.Level, hud: 1, end: 0);
        hud.Object.Destroy();
        game.Step();
        // StartAgain adds nothing to the list, as the hud is already open and that state raises no
        // event here. The last "hud closed" comes from destroying the object.
        Assert.Equal(
            ["StartLevel", "hud opened", "EndLevel", "hud closed", "GoToMenu", "StartGame", "StartLevel", "hud opened", "hud closed"], told);

        void Show(int index, float hud, float end)
        {
            states.ShowBehaviourElements(index);
            game.Play(0.5f);
            Assert.Equal((hud, end), (hudGroup.Alpha, endGroup.Alpha));
            Assert.Equal((hud == 1, end == 1), (hudGroup.BlocksTouches, endGroup.BlocksTouches));
        }
    }
}
