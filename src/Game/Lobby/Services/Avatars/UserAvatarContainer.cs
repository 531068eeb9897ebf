namespace Spindrift.Lobby;

/// <summary>The avatars of players: which exist, which are locked, and which one the player uses. Also creates views of them.</summary>
public sealed class UserAvatarContainer : SettingsAsset, IAvatarContainer
{
    public sealed class NameObjectPair
    {
        public required string name;
        public required ImageAssetReference image;
        public bool isLocked;

        /// <summary>Whether bots may use it.</summary>
        public bool isCommon = true;
    }

    public const string DEFAULT_AVATAR_NAME = "default", DIALOGUE_LUA_DEFAULT_NAME = "nil", userAvatarLuaName = "User_avatar",
        UNLOCKED_AVATARS_KEY = "unlockedAvatars", LOCKED_AVATARS_PARAM_KEY = "lockedAvatars";

    const string SyncedLuaName = "Synced";

    /// <summary>Creates an object with an <see cref="AvatarView"/>.</summary>
    public Func<SceneObject>? viewBlueprint = static () => new AvatarView().Portrait(Box.Fill());

    public string changeNamePopup = "changeName", defAvatarName = "Duzo";

    /// <summary>All avatars. Lists of names follow this order.</summary>
    public NameObjectPair[] Items = [];

    /// <summary>Pictures by name or web address. Null during a download, and for what is neither a name nor an address.</summary>
    readonly Dictionary<string, Sprite?> _avatarsMap = [];
    readonly List<IUserAvatarDecorator> _avatarDecorators = [];
    JSONClass _unlocked = [];
    string? _currentAvatarName;

    public event Action<Sprite?>? OnCurrentAvatarChanged;

    /// <summary>The name of the player's avatar. It is stored in a variable of the dialogues, and empty when there are none.</summary>
    public string CurrentAvatarName
    {
        get
        {
            var name = Dialogues.GetLuaString(userAvatarLuaName);
            if (name is DIALOGUE_LUA_DEFAULT_NAME or DEFAULT_AVATAR_NAME && name != defAvatarName) CurrentAvatarName = name = defAvatarName;
            return name;
        }
        set
        {
            Dialogues.SetLuaVariable(userAvatarLuaName, value);
            if (value == _currentAvatarName) return;
            _currentAvatarName = value;
            Events.Tell(OnCurrentAvatarChanged, CurrentAvatar);
            Dialogues.SetLuaVariable(SyncedLuaName, 0);
        }
    }

    /// <summary>The picture of the player's avatar. Null selects the first of the list; an unknown picture changes nothing.</summary>
    public Sprite? CurrentAvatar
    {
        get => GetSprite(CurrentAvatarName);
        set
        {
            var name = value is null ? Items.FirstOrDefault()?.name : _avatarsMap.FirstOrDefault(known => known.Value == value).Key;
            if (name != null) CurrentAvatarName = name;
        }
    }

    public Sprite? DefaultAvatar => GetSprite(DEFAULT_AVATAR_NAME);

    public bool NeedGoldenFrame => _avatarDecorators.Exists(static decorator => decorator.NeedGoldenFrame);

    static IDialoguesModule Dialogues => Resolver.Need<IDialoguesModule>();

    /// <summary>The picture at an index among the unlocked avatars.</summary>
    public Sprite? this[int index] => GetSprite(GetFilteredAvatarNames(excludeLocked: true, excludeNotCommon: false).ElementAt(index));

    public Sprite? this[string avatarName] => GetSprite(avatarName);

    /// <summary>Starts loading the player's unlocked avatars and the server's locks. They apply from the next frame on.</summary>
    public UserAvatarContainer Init()
    {
        CoroutineRunner.ImmortalInstance?.Run(PersistentPrefsManagerAwaiting());
        return this;
    }

    public Sprite? GetSprite(string? name)
    {
        if (name is null) return null;
        // A picture from a bundle is destroyed when a scene loads sharper ones.
        if (_avatarsMap.TryGetValue(name, out var known) && known is not { IsDestroyed: true }) return known;
        return ItemOf(name)?.image.Sprite is { } sprite ? _avatarsMap[name] = sprite : null;
    }

    /// <param name="updatePrefs">Whether a change is saved with the player's data.</param>
    public void SetLockOrUnlock(bool isLocked, string avatar, bool updatePrefs)
    {
        if (ItemOf(avatar) is not { } item) return;
        if (updatePrefs && item.isLocked != isLocked)
        {
            _unlocked[avatar] = (!isLocked).ToString();
            Resolver.Need<PersistentPrefsManager>().Set(UNLOCKED_AVATARS_KEY, _unlocked.ToString());
        }
        item.isLocked = isLocked;
    }

    public void AddPicture(string name, Sprite? sprite) => _avatarsMap[name] = sprite;

    public void SetUserAvatar(string name, Sprite? sprite)
    {
        AddPicture(name, sprite);
        CurrentAvatarName = name;
    }

    /// <summary>Passes the downloaded picture to the callback, or null for an invalid address. No call when the download fails.</summary>
    public IEnumerator Download(string url, Action<Sprite?> callback)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            if (ItemOf(url) is null) _avatarsMap.TryAdd(url, null);
            callback(null);
            yield break;
        }
        // A picture that was destroyed meanwhile is loaded again.
        if (_avatarsMap.GetValueOrDefault(url) is { IsDestroyed: true }) _avatarsMap.Remove(url);
        // The result is not passed to this routine, which may end with its scene while others still wait for the picture.
        if (_avatarsMap.TryAdd(url, null)) PictureLoader.Instance.Load(url, texture => Arrived(url, texture));
        Sprite? sprite;
        do yield return null;
        while (_avatarsMap.TryGetValue(url, out sprite) && sprite is null);
        if (sprite != null) callback(sprite);
    }

    /// <summary>Creates a portrait that fills the parent. An unknown name is treated as a web address.</summary>
    public AvatarView? CreateView(string? avatar, SceneObject? parent)
    {
        if (viewBlueprint?.Invoke().Get<AvatarView>() is not { } view)
        {
            DebugConsole.Log($"{nameof(UserAvatarContainer)} instantiate of null");
            return null;
        }
        parent?.Add(view.Object);
        if (GetSprite(avatar) is { } sprite) view.Init(sprite).Object.Name = avatar!;
        else if (avatar != null && parent != null) CoroutineRunner.Instance?.Run(Download(avatar, loaded => view.Live()?.Init(loaded)));
        return view;
    }

    /// <summary>Creates a portrait that follows the player's choice of avatar. Its frame does not change later.</summary>
    public AvatarView? CreateCurrentAvatarView(SceneObject? parent)
    {
        var view = CreateView(CurrentAvatarName, parent);
        view?.SubscribeToChanges(this);
        if (PopupsList.Current.IsPopupExist(changeNamePopup)) view?.AddOnClickAction(OpenChangeNamePopup);
        view?.SetGoldenFrame(NeedGoldenFrame);
        return view;
    }

    /// <summary>Creates a portrait for each avatar. They are created one by one while the result is enumerated.</summary>
    public IEnumerable<AvatarView?> CreateViewCollection(SceneObject parent, bool excludeLocked, bool excludeNotCommon) =>
        GetFilteredAvatarNames(excludeLocked, excludeNotCommon).Select(name => CreateView(name, parent));

    public void OpenChangeNamePopup(AvatarView view) => Resolver.Find<IPopupManager>()?.OpenPopup(changeNamePopup);

    public IEnumerable<string> GetFilteredAvatarNames(bool excludeLocked, bool excludeNotCommon) =>
        from item in Items where !(excludeLocked && item.isLocked) && (item.isCommon || !excludeNotCommon) select item.name;

    public string[] GetFilteredAvatarNamesArray(bool excludeLocked, bool excludeNotCommon) =>
        [.. GetFilteredAvatarNames(excludeLocked, excludeNotCommon)];

    public void RegistrateAvatarDecorator(IUserAvatarDecorator avatarDecorator) => _avatarDecorators.Add(avatarDecorator);

    public void UnregistrateAvatarDecorator(IUserAvatarDecorator avatarDecorator) => _avatarDecorators.Remove(avatarDecorator);

    NameObjectPair? ItemOf(string name) => Array.Find(Items, item => item.name == name);

    void Arrived(string url, Texture? texture)
    {
        if (SpriteUtils.CreateSprite(texture, int.MaxValue, int.MaxValue) is { } sprite) _avatarsMap[url] = sprite;
        else if (_avatarsMap.Remove(url)) DebugConsole.Log($"There is no picture at {url}");
    }

    /// <summary>Applies the player's unlocked avatars, and then the server's locks, which take precedence.</summary>
    IEnumerator PersistentPrefsManagerAwaiting()
    {
        yield return null;
        if (D.I<PersistentPrefsManager>() is not { } prefs || D.I<ServerJsonParametersManager>() is not { } parameters) yield break;
        _unlocked = JSON.Parse(prefs.Get(UNLOCKED_AVATARS_KEY, "{}")) as JSONClass ?? [];
        foreach (var name in _unlocked.getKeys) SetLockOrUnlock(_unlocked[name].Value == bool.FalseString, name, updatePrefs: false);
        var locks = parameters[ServerParameterTypes.Parameters].Data[LOCKED_AVATARS_PARAM_KEY];
        foreach (var name in locks.GetKeys()) SetLockOrUnlock(locks.GetBool(name, true), name, updatePrefs: false);
    }
}
