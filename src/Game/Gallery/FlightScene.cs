using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>Currencies that keep flying from the middle of the screen to their counters.</summary>
static class FlightScene
{
    internal static SceneObject Build() => new("Flights", Box.Fill()) { new Canvas(), HudScene.Counters(), new Fountain() };

    sealed class Fountain : Component
    {
        protected override void Start() => Run(Flow());

        static IEnumerator Flow()
        {
            var middle = new Vector2(Screen.Width, Screen.Height) / 2;
            while (true)
            {
                foreach (var code in (string[])[Currency.Cash, Currency.Gems, Currency.Keys])
                {
                    Resolver.Need<IVFXSystem>().PlayFromScreenPosition(VFXSystemSpaceMode.SCREEN, code, middle, 12, 1, 0.05f);
                    Resolver.Need<IGlobalVariables>().For("gallery").AddCurrency(code, 12, save: false);
                    yield return Wait.Seconds(0.8f);
                }
            }
        }
    }
}
