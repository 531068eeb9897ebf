/*
 * Joins the look of a kind of reward, which is set up once per kind, with the numbers of one
 * reward, giving a read-only view for a result screen.
 */
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>A reward as a result screen shows it.</summary>
public interface IRewardView
{
    int Count { get; }

    int Multiplier { get; }

    string TranslationKey { get; }

    Sprite? Sprite { get; }

    string Name { get; }

    RewardType Type { get; }
}

/// <summary>How rewards of one kind look.</summary>
public sealed class RewardView
{
    public string name = "", translationKey = "";
    public ISpriteSource? image;
}

/// <summary>
/// Count, multiplier, key and type are taken once, when the view is made; name and sprite are read
/// from the shared look at each access, so a later change there shows.
/// </summary>
sealed class SimpleRewardView(RewardView view, RewardDescription description) : IRewardView
{
    public int Count { get; } = description.Count;

    public int Multiplier { get; } = description.Multiplier;

    public string TranslationKey { get; } =
        string.IsNullOrEmpty(description.LocalizationKey) ? view.translationKey : description.LocalizationKey;

    public Sprite? Sprite => view.image?.Sprite;

    public string Name => view.name;

    public RewardType Type { get; } = description.Type;
}
