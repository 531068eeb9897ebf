namespace Spindrift.Leaderboards;

/// <summary>Fills a portrait with somebody's picture, or with the one at their address. Late answers are dropped.</summary>
public sealed class RemotePortrait(AvatarView view)
{
    int _requests;

    public AvatarView View => view;

    /// <summary>The same creature for the same name, for those who have no picture.</summary>
    public static Sprite? CreatureFor(string name) =>
        SeaPortraits.Find(SeaPortraits.Names[name.Sum(static letter => letter) % SeaPortraits.Names.Count]);

    /// <param name="meanwhile">Until the picture has come, and for good if it does not.</param>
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
