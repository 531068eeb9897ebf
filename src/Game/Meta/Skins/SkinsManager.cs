namespace Spindrift.Meta;

/// <summary>The player's skins for ball and trail. The id of a skin is its index within its kind. Skin cards unlock it.</summary>
public sealed partial class SkinsManager : Component
{
    sealed class Shared
    {
        public SkinsManager? Instance;
        public Action<int>? BallChanged, TrailChanged;
    }

    public SkinConfig[] configBalls = [], configTrails = [];

    public Sprite? m_gemSprite;

    SkinShelf _balls = null!, _trails = null!;

    /// <summary>Raised when a skin is selected, even if it was already in use. Passes its id.</summary>
    public static event Action<int> OnChangeBallSkinAction
    {
        add => Game.Shared<Shared>().BallChanged += value;
        remove => Game.Shared<Shared>().BallChanged -= value;
    }

    /// <inheritdoc cref="OnChangeBallSkinAction"/>
    public static event Action<int> OnChangeTrailSkinAction
    {
        add => Game.Shared<Shared>().TrailChanged += value;
        remove => Game.Shared<Shared>().TrailChanged -= value;
    }

    public static SkinsManager? Instance => Game.Shared<Shared>().Instance.Live();

    public int CurrentSkinBallID
    {
        get => _balls.Worn;
        set
        {
            _balls.Wear(value);
            Events.Tell(Game.Shared<Shared>().BallChanged, value);
        }
    }

    public int CurrentSkinTrailID
    {
        get => _trails.Worn;
        set
        {
            _trails.Wear(value);
            Events.Tell(Game.Shared<Shared>().TrailChanged, value);
        }
    }

    public SkinConfig GetConfigForBalls(int id) => configBalls[id];

    public SkinConfig GetConfigForTrails(int id) => configTrails[id];

    /// <summary>Whether the skin is unlocked.</summary>
    /// <param name="progress">The share of the needed cards that has been collected.</param>
    public bool GetBallSkinStatus(int id, out float progress, out int cardsNow) => _balls.IsUnlocked(id, out progress, out cardsNow);

    /// <inheritdoc cref="GetBallSkinStatus"/>
    public bool GetTrailSkinStatus(int id, out float progress, out int cardsNow) => _trails.IsUnlocked(id, out progress, out cardsNow);

    public void LoadData() => (_balls, _trails) = (new(configBalls, "sk_ba_", "cu_ba_id"), new(configTrails, "sk_tr_", "cu_tr_id"));

    protected override void Wake()
    {
        Game.Shared<Shared>().Instance = this;
        LoadData();
    }
}
