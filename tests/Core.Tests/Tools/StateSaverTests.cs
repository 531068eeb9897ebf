/*
 * Tests the two state savers, which put a set of objects into a named state. StateSaver holds a
 * JSON text for each element and state and hands it to code chosen by the element's type;
 * TransformStateSaver holds places as plain values. In both, the lists are matched by index. A
 * state chosen before the saver joins the game has to wait and be applied then.
 */
using System.Numerics;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class StateSaverTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    sealed class Unknown : Component;

    /// <summary>
    /// Records what the base class writes, so a test can tell a changed key from a changed text.
    /// </summary>
    sealed class Caption : BaseLocalize
    {
        public string Shown = "";

        protected override string value { set => Shown = value; }
    }

    /// <summary>
    /// Strings together the states it is given, so both their order and any repetition can be
    /// checked.
    /// </summary>
    sealed class Counter : IInternalStateElementProvider
    {
        public string Heard = "";

        public void Apply(EngineObject component, string state) => Heard += state;
    }

    [Fact]
    public void A_state_places_and_sets_what_it_names()
    {
        var item = new SceneObject("Item") { new BoxCollider() };
        var panel = new SceneObject("Panel", Box.Of(10, 10));
        var gone = new SceneObject("Gone");
        var caption = new Caption { key = "old" };
        _game.Add(new SceneObject("Root", Box.Of(200, 100)) { item, panel, gone, new SceneObject { caption } });
        _game.Game.DestroyNow(gone);
        // datas[i] belongs to states[i], and within it jsons[n] belongs to elements[n], so the
        // order of the lists matters. An empty text leaves its element alone, which here covers
        // the destroyed object and the component of an unknown type.
        var saver = new StateSaver
        {
            states = ["open", "closed"],
            elements = [gone, new Unknown(), item, item.Get<BoxCollider>()!, panel, caption],
            datas =
            [
                new(),
                new()
                {
                    jsons =
                    [
                        "", "", "{\"position\":{\"x\":1,\"y\":2,\"z\":3},\"rotation\":{\"w\":1},\"scale\":{\"x\":2,\"y\":2,\"z\":2}}",
                        "{\"isTrigger\":true,\"size\":{\"x\":4,\"y\":5}}",
                        "{\"sizeDelta\":{\"x\":7,\"y\":7},\"anchorMax\":{\"x\":1,\"y\":1},\"offsetMin\":{\"x\":20,\"y\":10},"
                        + "\"pivot\":{\"x\":0.5,\"y\":0.5},\"position\":{\"x\":10,\"y\":5},\"enabled\":true}",
                        "{\"key\":\"new\"}",
                    ],
                },
            ],
        };
        _game.Add(new SceneObject("Saver") { saver });
        saver.SetState("closed");
        // The text of the item has no "enabled", which counts as false and switches the object
        // off.
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(2), false), (item.Position, item.Scale, item.ActiveSelf));
        Assert.Equal((true, new Vector2(4, 5)), (item.Get<BoxCollider>()!.IsTrigger, item.Get<BoxCollider>()!.Size));
        Assert.Equal(("new", ""), (caption.key, caption.Shown));
        // The anchors span the parent's 200 by 100 and offsetMin takes off 20 and 10, which leaves
        // 180 by 90. The offsets win over the sizeDelta of 7.
        Assert.Equal((new Vector2(180, 90), true), (panel.Box!.Size, panel.ActiveSelf));
    }

    [Fact]
    public void A_state_switches_an_animator_and_its_kind_of_time()
    {
        var animator = new Animator();
        var saver = new StateSaver
        {
            states = ["frozen"], elements = [animator], datas = [new() { jsons = ["{\"enabled\":false,\"unscaled\":true}"] }],
        };
        _game.Add(new SceneObject { animator, saver });
        saver.SetState("frozen");
        Assert.Equal((false, true), (animator.Enabled, animator.IsUnscaled));
    }

    [Fact]
    public void A_state_is_applied_once_and_kept_from_before_waking()
    {
        var heard = new Counter();
        StateSaver.AddProvider(typeof(Unknown), heard);
        // A component type takes one provider only, and a second one is refused rather than put in
        // its place.
        Assert.Throws<ArgumentException>(() => StateSaver.AddProvider(typeof(Unknown), heard));
        StateSaver Make(int defaultState) => new()
        {
            states = ["a", "b"], elements = [new Unknown()], datas = [new() { jsons = ["0"] }, new() { jsons = ["1"] }],
            defaultState = defaultState,
        };

        // With -1 there is no default state, so nothing is applied when the saver joins the game.
        var saver = Make(-1);
        _game.Add(new SceneObject("Saver") { saver });
        saver.CurrentState = -1;
        saver.CurrentState = 0;
        // Setting the current state again must not apply it again: only one "0" is heard.
        saver.CurrentState = 0;
        saver.SetState("nobody");
        // An unknown name leads to -1 and applies nothing, and an index past the end has no name.
        Assert.Equal((-1, "0", null), (saver.CurrentState, heard.Heard, saver.GetName(2)));

        var early = Make(0);
        // The saver is not in the game yet, so the state is kept. On joining it is applied in
        // place of the default 0, which is never heard.
        early.SetState("b");
        _game.Add(new SceneObject("Saver") { early });
        Assert.Equal((1, "01"), (early.CurrentState, heard.Heard));
        _game.Add(new SceneObject("Saver") { Make(0) });
        Assert.Equal("010", heard.Heard);
    }

    [Fact]
    public void Objects_go_to_their_places_together()
    {
        SceneObject a = new("A"), b = new("B");
        // "near" has an entry for a only, so b is left where it is. In "far" b has a place but no
        // enabled, which switches it off.
        var saver = new TransformStateSaver
        {
            items = [a, b],
            states =
            [
                new() { name = "near", states = [new() { position = Vector3.One, scale = Vector3.One, enabled = true }] },
                new() { name = "far", states = [new() { enabled = true }, new() { position = new(9) }] },
            ],
            currentState = 0,
        };
        _game.Add(new SceneObject("Saver") { a, b, saver });
        Assert.Equal((Vector3.One, Vector3.Zero), (a.Position, b.Position));
        saver.SetState("far");
        Assert.Equal((Vector3.Zero, new Vector3(9), true, false), (a.Position, b.Position, a.ActiveSelf, b.ActiveSelf));
        Assert.Equal(["near", "far"], saver.Names);
    }
}
