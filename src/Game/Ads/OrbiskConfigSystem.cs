namespace Spindrift.Ads;

/// <summary>What the publisher decides from afar about a run.</summary>
public sealed class OrbiskConfigSystem : Component
{
    sealed class Shared
    {
        public OrbiskConfigSystem? Instance;
    }

    public static OrbiskConfigSystem? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Every revive of a run but the first costs gems in place of an ad.</summary>
    public bool ReviveUseGems { get; set; }

    protected override void Wake() => Game.Shared<Shared>().Instance = this;
}
