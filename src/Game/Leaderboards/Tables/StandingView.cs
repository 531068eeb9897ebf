namespace Spindrift.Leaderboards;

/// <summary>Somebody's line in any table.</summary>
/// <param name="Score">As it is to be read: points, a time, a depth.</param>
public sealed record Standing(int Place, string Name, string Score)
{
    public Sprite? Picture { get; init; }

    /// <summary>Fetched where there is no <see cref="Picture"/>.</summary>
    public string PictureUrl { get; init; } = "";

    public bool IsOwn { get; init; }

    public bool IsVip { get; init; }
}

/// <summary>What rows, pillars and cards have in common: a portrait, a name and a score, for one player after the other.</summary>
public abstract class StandingView : Component, IRow<Standing>
{
    public Standing? Standing { get; private set; }

    /// <summary>It takes presses only while this is set.</summary>
    public Action? Pressed { get; set => (_button.Clicked, _button.Enabled) = (field = value, value != null); }

    protected AvatarView Avatar { get; } = new();

    readonly Button _button = new() { Enabled = false };
    RemotePortrait? _portrait;

    public void Show(Standing item)
    {
        Standing = item;
        _portrait ??= new RemotePortrait(Avatar);
        _portrait.Show(item.Picture, item.PictureUrl, item.IsOwn ? null : RemotePortrait.CreatureFor(item.Name));
        Fill(item);
    }

    /// <summary>Names come from outside, so no tag in them is obeyed.</summary>
    protected static Label NameLabel(TextStyle style, TextAlign align) =>
        new() { Style = style, Align = align, HasTags = false, Shortens = true };

    protected SceneObject Pressable(Box box, params ReadOnlySpan<SceneObject> parts) => this.In(box, parts).With(_button);

    protected abstract void Fill(Standing standing);
}
