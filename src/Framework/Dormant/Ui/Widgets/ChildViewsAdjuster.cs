using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Sizes and scales a container by the number of its active children, so that a crowded column of icons still fits.</summary>
public sealed class ChildViewsAdjuster : Component
{
    /// <summary>The size for a number of children that has no entry.</summary>
    public Vector2 defaultSize;

    public Vector3 defaultScale = Vector3.One;
    public List<Settings> settings = [];
    public List<SettingsIfOppositeChange> settingsIfOpposite = [];

    /// <summary>If the other panel has more children, its scale is used here too, so that the icons of both stay equal in size.</summary>
    public ChildViewsAdjuster? oppositePanel;

    public ChildViewsAdjuster() => this.Follow(Adjust).Value(() => Counts);

    (int Own, int Opposite) Counts => (EnabledItems, oppositePanel.Live()?.EnabledItems ?? -1);

    int EnabledItems
    {
        get
        {
            var count = 0;
            for (var i = 0; i < Object.Children.Count; i++)
                if (Object.Children[i].ActiveSelf) count++;
            return count;
        }
    }

    void Adjust()
    {
        var (own, opposite) = Counts;
        var pair = own < opposite ? settingsIfOpposite.Find(entry => (entry.amountThis, entry.amountOpposite) == (own, opposite)) : null;
        Object.Scale = For(Math.Max(own, opposite))?.scale ?? defaultScale;
        Object.SetSize(pair?.sizeIfOppositeChange ?? For(own)?.size ?? defaultSize);
    }

    Settings? For(int amount) => settings.Find(entry => entry.amount == amount);

    public sealed class Settings
    {
        public int amount;
        public Vector2 size;
        public Vector3 scale = Vector3.One;
    }

    public sealed class SettingsIfOppositeChange
    {
        public int amountThis, amountOpposite;
        public Vector2 sizeIfOppositeChange;
    }
}
