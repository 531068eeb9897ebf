namespace Spindrift.Leaderboards;

/// <summary>Shows a picture, or downloads one, in a portrait. An answer for a picture no longer wanted is dropped.</summary>
public sealed class RemotePortrait(AvatarView view)
{
    int _requests;

    public AvatarView View => view;

    /// <summary>A creature for rivals without a picture, always the same for the same name.</summary>
    public static Sprite? CreatureFor(string name) =>
        SeaPortraits.Find(SeaPortraits.ForRival(SeaPortraits.Names[name.Sum(static letter => letter) % SeaPortraits.Names.Count]));

    /// <param name="meanwhile">Shown until the picture has loaded, and for good if it does not.</param>
    public void Show(Sprite? picture, string? url = null, Sprite? meanwhile = null)
    {
        var request = ++_requests;
        view.SetSprite(picture ?? meanwhile);
        if (picture != null || string.IsNullOrEmpty(url)) return;
        Resolver.Find<RemoteAvatarLoader>()?.Load(url, loaded =>
        {
            if (loaded != null && request == _requests) view.SetSprite(loaded);
        }, roundMask: true);
    }
}
