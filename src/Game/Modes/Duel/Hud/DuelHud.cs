using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Modes;

/// <summary>Changes the HUD of a run into that of a duel.</summary>
static class DuelHud
{
    /// <summary>How far cash and settings move down to make room for the scoreboard.</summary>
    const float Sinks = 188;

    internal static void AddTo(LevelLayers level)
    {
        level.Top.Box!.Place -= new Vector2(0, Sinks);
        // What stands beside the scoreboard need not make room for it.
        foreach (var aside in level.Top.AllBelow<Aside>(inactive: true)) aside.Way += new Vector2(0, Sinks);
        foreach (var counter in level.Top.AllBelow<CurrencyCounter>(inactive: true))
            if (counter.m_currency != Currency.Cash) counter.Object.Add(new DuelVisibilityElement());

        var (board, pieces) = (new DuelScoreboard(), level.Top.Parent!);
        pieces.Add(new SceneObject("Duel", Edges.Upper())
        {
            board.Object, new DuelOpponentStatsView().Object, new DuelOpponentPerkToast().Object,
        });
        pieces.Parent!.Add(new DuelCountdown().Object);
        if (Tutorials.AreShown) pieces.Parent.Add(new DuelIntroHints(board.Bar.Object).Object);
    }

    /// <summary>Converts a point of the field to a position relative to the middle of an object on the screen.</summary>
    internal static Vector2 PlaceOf(Vector3 world, SceneObject within) =>
        Camera.Main?.WorldToScreen(world) is { } pixel ? within.Box!.FromScreen(new Vector2(pixel.X, pixel.Y)) ?? default : default;
}
