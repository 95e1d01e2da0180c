/*
 * Checks how members marked with Expose are found by reflection, set from text or JSON, kept in
 * preferences and reached by path. The nested classes at the end are the material: together they
 * cover a private base field, a renamed property, arrays, a list of structs, a null list and a
 * value that is not kept. Each test makes fresh objects, and the expected paths and values follow
 * from the initial values declared there.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.DevTools;

public class ExposeTests
{
    /// <summary>
    /// The base class comes first, then the property, then the fields as declared. The null list
    /// yields no path, and neither does the unmarked field of Engine.
    /// </summary>
    [Fact]
    public void Marked_values_are_found_in_order_and_can_be_set_wherever_they_are()
    {
        var target = new Derived();
        var values = ExposedValue.FindIn(target).ToDictionary(value => value.Path);

        Assert.Equal(["_base", "Shown name", "Numbers[0]", "Numbers[1]", "Engines[0].Power", "Text", "Day", "Secret"], values.Keys);

        // A JSON string is not accepted for a number, whereas the plain text in the next line is
        // parsed. Property thus stays 0.
        Assert.False(values["Shown name"].TrySet(JsonValue.Create("3")));
        Assert.True(values["Numbers[1]"].TrySet("5"));
        // Engine is a struct, so the changed copy has to be written back into the list for the
        // final check to see 2.5.
        Assert.True(values["Engines[0].Power"].TrySet("2.5"));
        Assert.True(values["Text"].TrySet("5"));
        Assert.True(values["Day"].TrySet(JsonValue.Create("Friday")));
        Assert.Equal(
            (0, 5, 2.5f, "5", DayOfWeek.Friday),
            (target.Property, target.Numbers[1], target.Engines[0].Power, target.Text, target.Day)
        );
    }

    /// <summary>
    /// The attribute type given decides which members count, so Own, marked only with Expose, is
    /// missing.
    /// </summary>
    [Fact]
    public void Those_with_another_mark_can_be_left_out() =>
        Assert.Equal(
            ["Published[0]"],
            ExposedValue.FindIn(new Released(), typeof(ConfigurableAttribute)).Select(static value => value.Path)
        );

    /// <summary>
    /// Filling is lenient: 3.7 is cut to 3, "x" leaves the 2 alone, a number does not replace a
    /// text, and the unknown name is passed over without an exception.
    /// </summary>
    [Fact]
    public void A_document_fills_what_it_has_however_deep_that_lies()
    {
        var target = new Derived();
        ExposeJson.ReadJsonObject(
            target,
            JsonNode.Parse("""{"Numbers": [3.7, "x", 9], "Engines": [{"Power": 5}], "Text": 7, "Nobody": 1}""")
        );
        Assert.Equal((3, 2, 5f, ""), (target.Numbers[0], target.Numbers[1], target.Engines[0].Power, target.Text));
    }

    [Fact]
    public void Kept_values_come_back_into_another_object_but_not_those_of_other_types()
    {
        // Preferences need a running host, even one that registers nothing.
        using var host = new HeadlessHost(static () => { });
        ExposePreferences.SaveObject(
            "Slot1",
            new Derived
            {
                Property = 7,
                Text = "a",
                Day = DayOfWeek.Friday,
                Secret = 3,
            }
        );
        // Keys join the slot name and the path with an underscore. The enum is stored by name, and
        // Secret is skipped because it is marked as not kept.
        Assert.Equal(
            ("7", "Friday", false),
            (Preferences.GetString("Slot1_Shown name"), Preferences.GetString("Slot1_Day"), Preferences.Has("Slot1_Secret"))
        );
        var target = new Derived();
        ExposePreferences.LoadObject("Slot1", target);
        // Number and text return, but Day keeps the Monday of the new object although Friday was
        // stored.
        Assert.Equal((7, "a", DayOfWeek.Monday), (target.Property, target.Text, target.Day));
    }

    [Fact]
    public void Paths_lead_through_objects_and_json_alike()
    {
        var target = new Derived();
        // Blanks around the parts of a path are dropped, as the text in the next line shows.
        var power = new DataPath("Engines") + new DataPath(" [0] .Power");
        Assert.Equal("Engines[0].Power", $"{power}");
        Assert.True(power.TrySet(target, 7f));
        Assert.Equal(7f, power.Get(target));
        Assert.Equal("7", $"{power.Get(JsonNode.Parse("""{"Engines": [{"Power": 7}]}"""))}");
        // Cutting off the last part leaves "Engines[0]", whose type is the element type of the
        // list.
        Assert.Equal((typeof(float), typeof(Engine)), (power.GetType(typeof(Derived)), power[..^1].GetType(typeof(Derived))));
        // Paths that lead nowhere give null or false and do not throw: a text has no elements,
        // index 1 is past the end, Missing is null, and "one" is no number.
        Assert.Null(new DataPath("Text[0]").GetType(typeof(Derived)));
        Assert.Null(new DataPath("Engines[1].Power").Get(target));
        Assert.False(new DataPath("Missing[0]").TrySet(target, 1));
        Assert.False(new DataPath("Numbers[0]").TrySet(target, "one"));

        // A part may carry a name for display besides its index. The path text uses the index,
        // LastElement the name.
        var named = new DataPath("Numbers") + new DataPath("the second", 1);
        Assert.Equal(("Numbers[1]", "the second", 1, 2), ($"{named}", named.LastElement, named.LastIndex, named.Get(target)));
        // With a null index, "7" is a member name, so it is joined with a dot and not put in
        // brackets. The range cuts off the leading "a".
        Assert.Equal(".7", $"{new DataPath("a") + new DataPath("7", null)}"[1..]);

        // Setting the whole array converts each element from object to int and may change the
        // length, here from 2 to 3.
        Assert.True(new DataPath("Numbers").TrySet(target, new List<object> { 4, 5, 6 }));
        Assert.Equal([4, 5, 6], target.Numbers);
    }

    private class Base
    {
        /// <summary>
        /// Private fields of a base class are not returned by reflection on the derived type, so
        /// finding this one requires a walk up the hierarchy.
        /// </summary>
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

        [Expose]
        public DayOfWeek Day = DayOfWeek.Monday;

        [Expose(isKept: false)]
        public int Secret = 0;

        [Expose("Shown name")]
        public int Property { get; set; }
    }

    private sealed class Released
    {
        [Expose]
        public int[] Own = [1];

        [Configurable("Published")]
        public int[] Published = [1];
    }

    private struct Engine(float power, int hidden)
    {
        [Expose]
        public float Power = power;

        public int Hidden = hidden;
    }
}
