namespace Spindrift.Dormant;

/// <summary>A look whose picture is loaded from a bundle.</summary>
public abstract class AssetReferenceObjectContainerStateView : AbstractObjectContainerStateView
{
    public bool customizable = true;
    public ImageAssetReference view = new();

    public override PathAndBundleNamePair? Preview => view.PathToAsset;

    public override bool Customizable => customizable;
}

/// <summary>Shows its picture in an image, loading it when the look becomes active.</summary>
public class ImageObjectContainerStateView : AssetReferenceObjectContainerStateView
{
    public Image image = null!;

    public override Action<float> StateVisibilitySetter => alpha => image.ChangeAlpha(alpha);

    protected override IEnumerator SetActiveState(ObjectContainerSetStateBehaviour? behaviour)
    {
        if (view.IsEmpty) yield break;
        if (!view.IsLoaded) yield return view.LoadAssetAsyncCoroutine();
        image.Sprite = view.Sprite;
        yield return base.SetActiveState(behaviour);
    }
}
