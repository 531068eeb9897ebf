namespace Spindrift.Dormant;

/// <summary>A button of the scene for skipping videos. The video player finds it and shows it during a video.</summary>
public sealed class SkipVideoButton : Component, ISkipVideoButton
{
    public event Action? onCLick;

    public void Show() => Object.ActiveSelf = true;

    public void Hide() => Object.ActiveSelf = false;

    public void OnClick() => Events.Tell(onCLick);

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(SkipVideoButton), this);
        SceneComponentProvider.RegisterComponent(typeof(ISkipVideoButton), this);
        Object.Get<Button>()?.Clicked += OnClick;
        Hide();
    }
}
