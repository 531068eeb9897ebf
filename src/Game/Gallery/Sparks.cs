/*
 * Plays the particle effects of a run in an endless loop. Build assembles a camera, a backdrop,
 * the shared effect and text systems, and a looping fountain of its own; the Show component then
 * drives the shared ones. Its coroutine starts two effects once, then in each round triggers the
 * others at fixed places and spawns a row of eight damage numbers. ParticlesController.Instance
 * and RunHud.Texts must be set by the time it uses them.
 */
using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>Every effect of a run, repeated in its own place, with damage numbers between them.</summary>
static class Sparks
{
    internal static SceneObject Build() => new("Sparks")
    {
        new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } },
        new SceneObject("Sea") { new Backdrop() },
        RunParticles.Build(),
        TextRendererParticleSystem.Build(),
        new SceneObject("Fountain", at: new Vector3(0, -9.5f, 0), angle: 60)
        {
            new ParticleSystem
            {
                PlaysOnStart = true, Loops = true, Rate = 12, StartLifetime = 1.4f, StartSpeed = (5, 8), StartSize = 0.3f, Gravity = 9,
                IsLight = true, Shape = { Arc = 60 }, StartColor = MinMaxGradient.AnyOf(new Gradient(Palette.Coral, Palette.Azure)),
                ColorOverLifetime = new Gradient(Color.White, Color.Clear), Trails = new ParticleTrails { Lifetime = 0.4f },
            },
        },
        new SceneObject("Show") { new Show() },
    };

    sealed class Show : Component
    {
        const float Left = -5, Right = 5, Pause = 0.15f;

        protected override void Start() => Run(Play());

        /// <summary>
        /// Never ends by itself. The pauses inside the inner loop are what hand control back to the
        /// game, so a round lasts about 8 * 0.15 = 1.2 seconds.
        /// </summary>
        static IEnumerator Play()
        {
            var effects = ParticlesController.Instance!;
            effects.PlayFrostParticle(2, 40, Quaternion.Identity, null);
            effects.PlayBurnParticle(3, 40, Quaternion.Identity, null);
            for (var round = 0; ; round++)
            {
                effects.PlayTouchParticle(Left, 10);
                effects.PlayCritParticle(new Vector2(0, 10), Vector2.UnitX, null);
                effects.PlayCritParticle(new Vector2(Right, 10), Vector2.UnitX, Palette.Azure);
                effects.PlayPlayerDestroyParticle(Left, 6);
                effects.PlaySpikeDestroyParticle(0, 6, 1);
                effects.PlayLightingChainParticle(new Vector3(Right, 6, 0), null);
                effects.PlayPlayerBombParticle(new Vector3(Left, -6, 0), null);
                effects.PlayExplosionParticle(new Vector3(0, -6, 0), null);
                effects.PlayCloneGreenParticle(Right, -6);
                effects.PlayClonePinkParticle(Right, -9);
                // These two take turns: the destroyer in even rounds, beginning with the first,
                // and the shockwave in odd ones.
                if (round % 2 == 0) effects.PlayDestroyerParticle(4.5f);
                else effects.PlayShockwave(null);
                for (var i = 0; i < 8; i++)
                {
                    // True for i = 3 and i = 7, so both looks appear in every row.
                    var crit = i % 4 == 3;
                    // Seven gaps between eight numbers spread them from x = -5 to exactly x = 5.
                    var at = new Vector3(Left + i * (Right - Left) / 7, -11.5f, 0);
                    // Each number is seven times the one before, 148, 1036 and so on to about 122
                    // million, which takes the formatter through many magnitudes.
                    var damage = FormatCount.GetFormat(148 * Math.Pow(7, i));
                    RunHud.Texts!.SpawnParticle(at, damage, DuelSideTint.DamageTextColor(null, crit), crit);
                    yield return Wait.Seconds(Pause);
                }
            }
        }
    }
}
