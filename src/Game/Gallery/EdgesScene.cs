/*
 * Plays a chest opening in the lobby, once after a second and again on the Chest button, and a
 * black-out around the Lesson button. Build takes the panel and the black-out creator from the
 * lobby's frame. Opening hides the panel, shows the chest on the dark and brings back the coin
 * counter, while IsBusy keeps Open and Teach from starting.
 */
using Spindrift.Lobby;

namespace Spindrift.Gallery;

/// <summary>
/// The edges of the lobby slide away while a chest opens, and its prize brings one counter back. A button shows a tutorial's black-out.
/// </summary>
sealed class EdgesScene : Component, IHoldProvider
{
    const string Lesson = "Lesson";

    UIPanelItemsController _panel = null!;
    RectangleBlackOutCreator _blackOuts = null!;

    public bool IsBusy { get; private set; }

    internal static SceneObject Build() => LobbyContext.Build(static lobby =>
    {
        var scene = new EdgesScene();
        (scene._panel, scene._blackOuts) = (lobby.Frame.Get<UIPanelItemsController>()!, lobby.Frame.Get<RectangleBlackOutCreator>()!);
        lobby.Flow.Add(scene);
        lobby.AddSideButton(LobbySide.Left, -2, new SideButton(Icons.Quests, "Lesson", scene.Teach) { Timer = "09:41:20" }, Lesson);
        lobby.AddSideButton(LobbySide.Right, -1, new SideButton(Icons.ChestRare, "Chest", scene.Open) { Notice = "!" }, "Chest");
    });

    protected override void Start() => Object.Later(1, Open);

    void Open()
    {
        if (!IsBusy) Run(Opening());
    }

    IEnumerator Opening()
    {
        IsBusy = true;
        _panel.Hide(animatedHide: true);
        _panel.AddShowHolder(this);
        var (dark, chest) = (_blackOuts.CreateBlackOut()!, new Icon(Icons.ChestRare));
        dark.PlayForward(static () => { });
        var shown = chest.In(Box.Of(460, 460));
        dark.Object.Add(shown);
        yield return shown.PopIn();
        yield return Wait.Seconds(0.8f);
        chest.Name = Icons.OpenRare;
        shown.PopIn();
        _panel.TemporaryShow(Currency.Coins, this);
        // Without this the returned counter would lie under the dark.
        dark.Spare(_panel.GetTutorialObject(Currency.Coins)!.SceneNode);
        yield return Wait.Seconds(1.4f);
        // Not waited for, so the chest shrinks while the dark fades.
        shown.ScaleTo(0, Motion.FadeTime);
        dark.PlayReverse();
        IsBusy = false;
        _panel.Show(animatedShow: true);
    }

    void Teach()
    {
        if (IsBusy) return;
        var (dark, margin) = (_blackOuts.CreateBlackOut()!, Box.Fill(-24, -24, -24, -6));
        var button = _panel.GetTutorialObject(Lesson)!.SceneNode;
        // Added on the first click and found again on later ones; the negative margins make it
        // larger than the button, so the gap in the dark leaves some room around it.
        if (button.Find("Spot") is null) button.Add(new SceneObject("Spot", margin));
        dark.Spare(button.Find("Spot"));
        dark.delayBetweenPlay = 1.5f;
        dark.PlayFullCycle();
    }
}
