using System.Collections;

namespace Spindrift.Gallery;

/// <summary>
/// The lobby's edges slide away while a chest opens, and its prize calls one counter back. Quests show a tutorial's black-out.
/// </summary>
sealed class EdgesScene : Component, IHoldProvider
{
    readonly UIPanelItemsController _panel = new();
    readonly RectangleBlackOutCreator _blackOuts = new();

    public bool IsBusy { get; private set; }

    internal static SceneObject Build()
    {
        var scene = new EdgesScene();
        return new SceneObject("Edges") { scene, scene._blackOuts, LobbyScene.Build().With(scene._panel) };
    }

    protected override void Start()
    {
        Side(Icons.ChestRare).Clicked = Open;
        Side(Icons.Quests).Clicked = Teach;
        Object.Later(1, Open);
    }

    SideButton Side(string name) => _panel.GetTutorialObject(name)!.SceneNode.Get<SideButton>()!;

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
        _panel.TemporaryShow(Icons.Coin, this);
        dark.Spare(_panel.GetTutorialObject(Icons.Coin)!.SceneNode);
        yield return Wait.Seconds(1.4f);
        shown.ScaleTo(0, Motion.FadeTime);
        dark.PlayReverse();
        IsBusy = false;
        _panel.Show(animatedShow: true);
    }

    void Teach()
    {
        if (IsBusy) return;
        var (dark, margin) = (_blackOuts.CreateBlackOut()!, Box.Fill(-24, -24, -24, -6));
        var quests = Side(Icons.Quests).Object;
        if (quests.Find("Spot") is null) quests.Add(new SceneObject("Spot", margin));
        dark.Spare(quests.Find("Spot"));
        dark.delayBetweenPlay = 1.5f;
        dark.PlayFullCycle();
    }
}
