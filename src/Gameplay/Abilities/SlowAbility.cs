/*
 * Slows each ring that the ball hits and strikes it lightly at its weak spot. OnBounce gives the
 * ring its speed factor and duration and notes it in _slowed, once per ring. OnUpdate runs the
 * same time down only to tally the slowed seconds; it does not touch the rings. Clear ends the
 * slowing early and empties the list.
 */
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Makes rings that the ball hits turn and shrink more slowly for a while.</summary>
public sealed class SlowAbility : Ability
{
    public static readonly AbilityRecord Record = new("Slow", Icons.SlowCard, UpgradeOfferCardSlot.TRAIL)
    {
        Price = PerkPrice.Control, CountsSeconds = true,
        Make = static () => new("Slow")
        {
            BallTrail.Build(Palette.Rose, rate: 18, life: 1.1f, size: (1.2f, 2), gravity: 0), new SlowAbility(),
        },
        // A clock that runs down.
        Sound = static () => new(0.9f, loudness: -24, room: 0.2f)
        {
            { 0, Harp(A4, 0.8f) with { Bend = 0.5f, BendTime = 0.8f, Fade = 0.9f } },
            { 0, Wood(A4, 0.5f) }, { 0.12f, Wood(F4, 0.5f) }, { 0.3f, Wood(D4, 0.5f) },
        },
    };

    static readonly AbilityFigure
        s_time = Record.Basic("Lasts", TIME), s_slowdown = Record.Basic("Slowdown", PERCENT),
        s_weakness = Record.Basic("Weak spot", PERCENT);

    /// <summary>The lowest speed factor of a slowed ring: no upgrade may stop rings.</summary>
    const float Slowest = 0.1f;

    readonly List<(Ring Ring, float Left)> _slowed = [];

    public override void OnBounce(SceneObject other)
    {
        if (Touched(other) is not { IsFrozen: false } ring) return;
        var seconds = Value(s_time);
        // A ring that is already slowed loses its old entry and gets a new one with the full time,
        // so it is not tallied twice; the sound plays only for a ring that is new to the list.
        var known = _slowed.FindIndex(slowed => slowed.Ring == ring);
        if (known < 0) Sound();
        else _slowed.RemoveAt(known);
        _slowed.Add((ring, seconds));
        // A slowdown of 30 percent gives a factor of 0.7; 95 percent would give 0.05 and is raised
        // to 0.1.
        ring.SlowRing(true, seconds, MathF.Max(Slowest, 1 - Value(s_slowdown) / 100), Side);
        Strike(ring, Value(s_weakness) / 100, Ball.Position, counts: false);
    }

    public override void OnUpdate()
    {
        // Runs backwards because RemoveAt shifts the later entries, which have been handled by
        // then.
        for (var i = _slowed.Count - 1; i >= 0; i--)
        {
            var (ring, left) = _slowed[i];
            // The last frame adds only what was left: 0.01 rather than 0.016 seconds. Two slowed
            // rings add up, so one second can count as two.
            Count(MathF.Min(Time.Delta, left));
            left -= Time.Delta;
            // The tuple is a copy, so the new time has to be written back.
            if (ring.HP > 0 && left > 0) _slowed[i] = (ring, left);
            else _slowed.RemoveAt(i);
        }
    }

    public override void Clear()
    {
        foreach (var (ring, _) in _slowed) ring.SlowRing(false);
        _slowed.Clear();
    }
}
