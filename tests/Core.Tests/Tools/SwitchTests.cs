/*
 * Tests what chooses between looks: pairs of object lists switched by a component, looks for
 * devices with enough memory, and a limited number of fine effects. It also covers names built
 * from the path to an object. The memory comes from a made-up machine that is passed in when the
 * game starts, as the choice is made then.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class SwitchTests
{
    [Fact]
    public void One_look_is_shown_at_a_time_whatever_is_missing()
    {
        using var game = TestGame.Start();
        SceneObject on = new("on", active: false), off = new("off"), gone = new("gone");
        // A list may hold null and destroyed objects. Both have to be passed over without keeping
        // the others from being switched.
        var looks = new OnOffObjects { onObjects = [null, gone, on], offObjects = [off] };
        var switcher = new OnOffObjectsScriptlet { onOffObjects = looks, Enabled = false };
        game.Add(new SceneObject { on, off, gone, new SceneObject { switcher } });
        game.Game.DestroyNow(gone);
        // Begins with true because the component starts disabled, so each round is a real change.
        foreach (var isOn in new[] { true, false, true })
        {
            switcher.Enabled = isOn;
            Assert.Equal((isOn, !isOn), (on.ActiveSelf, off.ActiveSelf));
        }
        // Switches both lists the same way, unlike On, which shows one and hides the other.
        looks.SetStatusForAllObjects(true);
        Assert.True(on.ActiveSelf && off.ActiveSelf);
        // Empty lists are allowed: the call only has to return without throwing.
        new OnOffObjects().On();
    }

    /// <summary>
    /// The limit itself does not count as plenty: 2048 stays plain and 2049 is shown.
    /// </summary>
    [Theory]
    [InlineData(2048, false)]
    [InlineData(2049, true)]
    public void Devices_with_plenty_of_memory_have_a_look_of_their_own(int memory, bool isShown)
    {
        var fine = new SceneObject("fine");
        using var game = TestGame.Start(
            () => new SceneObject { fine, new HighPerfomanceOnOffObjects { onOffObjects = new OnOffObjects { onObjects = [fine] } } },
            new Devices { Machine = new PlainMachine { SystemMemoryMB = memory } });
        Assert.Equal(isShown, fine.ActiveSelf);
    }

    [Theory]
    [InlineData(3000, 3)]
    [InlineData(1000, 1)]
    [InlineData(4000, 6)]
    [InlineData(-1, 0)]
    public void Memory_decides_how_many_effects_are_fine(int memory, int count)
    {
        // The table is unsorted on purpose. The entry with the highest memory that the device
        // reaches wins: 3000 takes the one for 2000, and 4000 just reaches its own. -1 reaches
        // none and gives 0.
        var controller = new EffectSelectorController { memoryTable = [new(2000, 3), new(0, 1), new(4000, 6)] };
        var machine = new PlainMachine { SystemMemoryMB = memory };
        using var game = TestGame.Start(() => new SceneObject { controller }, new Devices { Machine = machine });
        Assert.Equal(count, controller.maxHdCount);
    }

    [Fact]
    public void Who_comes_first_has_the_fine_effect_until_it_goes()
    {
        using var game = TestGame.Start(() => new SceneObject { new EffectSelectorController { memoryTable = [new(0, 2)] } });
        List<EffectSelector> effects = [.. Enumerable.Range(0, 3).Select(_ => Add())];
        // There are two fine places, given out in order of arrival, so the third effect is plain.
        Assert.Equal(["fine", "fine", "plain"], effects.Select(Shown));
        effects[0].Enabled = false;
        effects.Add(Add());
        // A disabled effect shows nothing and frees its place. The third stays plain, as the place
        // goes to the next newcomer, not to one that is already shown.
        Assert.Equal(["", "fine", "plain", "fine"], effects.Select(Shown));

        EffectSelector Add()
        {
            var effect = new EffectSelector { hdEffect = new SceneObject("fine"), mdEffect = new SceneObject("plain") };
            game.Add(new SceneObject { effect, effect.hdEffect, effect.mdEffect });
            return effect;
        }

        // Joining uses the text of the objects, which is compared with their names.
        static string Shown(EffectSelector effect) => string.Join(',', effect.Object.Children.Where(o => o.ActiveSelf));
    }

    [Fact]
    public void Objects_are_named_by_the_way_to_them()
    {
        HierarchyNameProvider short_ = new(), full = new(), elsewhere = new() { parent = new SceneObject("Elsewhere") };
        var panel = new SceneObject("Panel") { new SceneObject("Icon") { short_, full, elsewhere } };
        short_.parent = panel;
        using var game = TestGame.Start(() => new SceneObject("Root") { panel });
        // The path starts at the given parent, that one included. Without a parent, or with one
        // that is not above the object, it starts at the root.
        Assert.Equal(("Panel/Icon", "Root/Panel/Icon", "Root/Panel/Icon"), (short_.Name, full.Name, elsewhere.Name));
    }
}
