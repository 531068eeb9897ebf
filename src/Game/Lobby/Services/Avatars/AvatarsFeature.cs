namespace Spindrift.Lobby;

/// <summary>Provides the sea creatures as avatars.</summary>
sealed class AvatarsFeature : Feature
{
    /// <summary>The picture of the octopus. Its avatar has a name of its own; all others are named after their pictures.</summary>
    const string Duzo = "avOctopus";

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("avatars", Scene)];

    public override void Install() => Services.Add<IAvatarContainer>(Services.Add(new UserAvatarContainer
    {
        Items =
        [
            .. SeaPortraits.Names.Select(static picture => new UserAvatarContainer.NameObjectPair
            {
                name = picture == Duzo ? nameof(Duzo) : picture, image = new ImageAssetReference(Bundled.Picture(Bundled.Ui, picture)),
            }),
        ],
    }.Init()));

    /// <summary>A scene with the player's avatar and all others.</summary>
    static SceneObject Scene()
    {
        var avatars = Resolver.Need<UserAvatarContainer>();
        var own = new SceneObject("Own", Box.At(390, 340, 300, 300));
        var all = new Grid { Columns = 4, Cell = new(190, 190), Spacing = new(40, 40) }.At(100, 740, 880, 700);
        return GalleryStage.Showing(Fonts.Display(124).Lifted().Says("Avatars").At(140, 140, 800, 140), own, all)
            .With(GalleryStage.Does(() =>
            {
                avatars.CreateCurrentAvatarView(own);
                foreach (var (index, view) in avatars.CreateViewCollection(all, false, false).Index()) view!.Object.PopIn(0.04f * index);
            }));
    }
}
