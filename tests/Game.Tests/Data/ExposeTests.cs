/*
 * Checks that marked members of an object are listed under readable paths and can be changed from
 * text. The target is searched once, and the values found then serve as handles that write back
 * into it.
 */
using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Tests.Data;

public class ExposeTests
{
    [Fact]
    public void Marked_values_are_found_in_order_and_can_be_set_wherever_they_are()
    {
        var target = new Derived();
        var values = ExposedValue.FindIn(target).ToDictionary(value => value.Path);

        // The member of the base class comes first. The null list, the string and the unmarked
        // Hidden give no entry.
        Assert.Equal(["_base", "Shown name", "Numbers[0]", "Numbers[1]", "Engines[0].Power"], values.Keys);

        // Text that is no number must leave Property at 0.
        values["Shown name"].SetFromText("no number");
        values["Numbers[1]"].SetFromText("5");
        // Engine is a struct, so the change has to be stored back into the list.
        values["Engines[0].Power"].SetFromText("2.5");
        Assert.Equal((0, 5, 2.5f), (target.Property, target.Numbers[1], target.Engines[0].Power));
    }

    private class Base
    {
        [Expose]
        private readonly float _base = 1;

        public override string ToString() => $"{_base}";
    }

    private sealed class Derived : Base
    {
        [Expose]
        public int[] Numbers = [1, 2];

        [Expose]
        public List<Engine> Engines = [new(1, 2)];

        [Expose]
        public List<int>? Missing = null;

        [Expose]
        public string Text = "";

        [Expose("Shown name")]
        public int Property { get; set; }
    }

    private struct Engine(float power, int hidden)
    {
        [Expose]
        public float Power = power;

        public int Hidden = hidden;
    }
}
