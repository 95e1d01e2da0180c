/*
 * Checks the lenient layer over JSON trees: loading, typed lookups, searching, merging and
 * writing. Texts usually enter through LoadJson, which already alters nulls and duplicates, and
 * the resulting nodes are then queried or edited. Failures are expected as a false or empty result
 * plus a line in the log of the host, which is created anew for each case so that lines can be
 * counted.
 */
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

public sealed class JsonTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// A null in an object becomes the string Null, whereas a null in an array is dropped and the
    /// later elements move up. Of duplicate keys the last one wins.
    /// </summary>
    [Theory]
    [InlineData("""{"a":null}""", """{"a":"Null"}""")]
    [InlineData("""{"a":[1,null,2]}""", """{"a":[1,2]}""")]
    [InlineData("""{"a":1,"a":2.5,"b":{}}""", """{"a":2.5,"b":{}}""")]
    [InlineData("{}", null)]
    [InlineData("[]", null)]
    [InlineData("", null)]
    public void A_text_becomes_a_tree(string text, string? expected) => Assert.Equal(expected, JsonLookups.LoadJson(text)?.ToJsonString());

    [Theory]
    [InlineData("5")]
    [InlineData("{\"a\":")]
    [InlineData("[1,2] x")]
    [InlineData("""{"a":"\ud800"}""")]
    [InlineData("""{"\ud800":1}""")]
    public void A_damaged_text_gives_none_and_one_line(string text)
    {
        Assert.Null(JsonLookups.LoadJson(text));
        Assert.Single(_host.Errors);
    }

    /// <summary>
    /// Fractions are cut towards zero before the range is checked: 2147483647.5 gives the largest
    /// int, and 2147483648.5 is already too big. 4294967296 must be refused and not wrap round to
    /// 0.
    /// </summary>
    [Theory]
    [InlineData("5", true, 5)]
    [InlineData("4294967296", false, 0)]
    [InlineData("-5.7", true, -5)]
    [InlineData("1e12", false, 0)]
    [InlineData("2147483647.5", true, int.MaxValue)]
    [InlineData("2147483648.5", false, 0)]
    [InlineData("\"12\"", false, 0)]
    [InlineData("true", false, 0)]
    [InlineData("{\"a\":1}", false, 0)]
    public void An_int_is_made_of_what_fits(string value, bool isGiven, int expected)
    {
        var data = JsonLookups.LoadJson($"[{value}]")![0];

        Assert.Equal(isGiven, data.TryGetIntValue(out int result, allowDouble: true));
        Assert.Equal(expected, result);
    }

    /// <summary>
    /// Nodes made from C# values hold a float, short or ulong and no parsed text, so the lookups
    /// have to handle those types themselves.
    /// </summary>
    [Fact]
    public void Numbers_in_trees_built_by_code_are_numbers()
    {
        var data = new JsonObject
        {
            ["float"] = 0.1f,
            ["short"] = (short)7,
            ["ulong"] = ulong.MaxValue,
        };

        int seven = 0;
        Assert.True(data.TryGetValue("short", ref seven));
        Assert.Equal((7, 7), (seven, data.TryGetInt("short", 0)));
        Assert.True(data.TryGet("float").TryGetFloatValue(out float number) && number == 0.1f);
        // The largest ulong does not fit a long, so it is classed as a double.
        Assert.Equal(JsonKind.Double, data["ulong"].GetKind());
    }

    [Fact]
    public void Conversions_happen_only_when_allowed()
    {
        var data = JsonLookups.LoadJson("""{"double":5.0,"text":"2","whole":7}""");

        Assert.False(data.TryGet("double").TryGetIntValue(out _));
        Assert.False(data.TryGet("text").TryGetIntValue(out _));
        Assert.True(data.TryGet("whole").TryGetBoolValue(out bool isSet, allowInt: true) && isSet);
        Assert.False(data.TryGet("whole").TryGetBoolValue(out _));
        Assert.True(data.TryGet("whole").TryGetDoubleValue(out double seven) && seven == 7);
        // The keyed lookups are stricter or fall back: the int lookup refuses 5.0 and gives its
        // default 1, and the double lookup gives its default 2 for the whole number 7, although
        // TryGetDoubleValue accepted it above.
        Assert.Equal((1, 5, 2), (data.TryGetInt("double", 1), data.TryGetDouble("double", 1), data.TryGetDouble("whole", 2)));
        Assert.True(data.TryGet("text").TryGetIntValue(out int two, allowString: true) && two == 2);
        // A string becomes a bool only by way of an int, so allowString alone is not enough for
        // the text 2.
        Assert.False(data.TryGet("text").TryGetBoolValue(out _, allowString: true));
        Assert.True(data.TryGet("text").TryGetBoolValue(out isSet, allowString: true, allowInt: true) && isSet);
        Assert.True(JsonValue.Create(true).TryGetLongValue(out long one, allowBool: true) && one == 1);
        Assert.True(data.TryGet("whole").TryGetStringValue(out string text, allowNonString: true) && text == "7");
    }

    [Theory]
    [InlineData("size", "TryGetIntValue() - provided json data does not contain key \"size\"")]
    [InlineData("name", "TryGetIntValue() - \"name\" is not of type Int")]
    public void A_lookup_tells_what_is_missing(string key, string message)
    {
        // The value passed by reference must still be 3 after a failed lookup.
        int value = 3;
        Assert.False(JsonLookups.LoadJson("""{"name":"x"}""").TryGetValue(key, ref value));
        Assert.Equal((3, message), (value, Assert.Single(_host.Errors)));
    }

    [Theory]
    [InlineData("Friday", true, DayOfWeek.Friday)]
    [InlineData("5", true, DayOfWeek.Friday)]
    [InlineData("99", false, DayOfWeek.Sunday)]
    [InlineData("Someday", false, DayOfWeek.Sunday)]
    public void A_member_is_found_by_its_name_or_number(string text, bool isThere, DayOfWeek member)
    {
        // Monday is neither a result nor the default, so the failing cases show that the lookup
        // overwrites the value with the default member, unlike the lookup of an int. The number 99
        // is refused because no member has it.
        var value = DayOfWeek.Monday;
        Assert.Equal(isThere, JsonLookups.LoadJson($"{{\"day\":\"{text}\"}}").TryGetValue("day", ref value));
        Assert.Equal((member, isThere), (value, !_host.Errors.Any()));
    }

    [Fact]
    public void Elements_are_found_by_their_ids()
    {
        // The 7 is no object and must be skipped. The id 2 matches the string 2 as well as the
        // number, so the earlier of the two elements is found.
        var list = JsonLookups.LoadJson("""[7,{"id":"a"},{"id":"2"},{"id":2}]""");
        Assert.Same(list![1], list.FindObjectArrayElement("id", "a"));
        Assert.Same(list[2], list.FindObjectArrayElement("id", 2));
        Assert.Null(list.FindObjectArrayElement("id", 3));
        Assert.StartsWith("Tree:\n         Array\n             Int\n          Object\n            String\n", list.ToDebug("Tree"));
    }

    [Fact]
    public void Merging_overlays_objects_and_replaces_all_else()
    {
        var first = JsonLookups.LoadJson("""{"a":{"x":1,"y":2},"b":[1,2]}""");
        var second = JsonLookups.LoadJson("""{"a":{"y":3},"b":[9]}""");

        Assert.Equal("""{"a":{"x":1,"y":3},"b":[9]}""", JsonEditing.MergeJsonObjects(first, second).ToJsonString());
        // Merging works on a copy, and the first tree must be unchanged afterwards.
        Assert.Equal("""{"a":{"x":1,"y":2},"b":[1,2]}""", first!.ToJsonString());
        // Whatever is not an object counts as an empty one.
        Assert.Empty(JsonEditing.MergeJsonObjects(null, new JsonArray()));
    }

    [Fact]
    public void A_tree_with_a_missing_part_gives_no_text_and_says_why()
    {
        var faults = new List<string>();
        // JsonNode.Parse keeps nulls, which LoadJson would replace or drop before the writer could
        // meet them.
        string Write(string tree) => JsonNode.Parse(tree).SafeToJson((fault, _) => faults.Add(fault));

        Assert.Equal("""{"a":{"b":[1,2.5,true,"x"]}}""", Write("""{"a":{"b":[1,2.5,true,"x"]}}"""));
        Assert.Empty(faults);
        Assert.Equal(("", ""), (Write("""{"a":{"b":null}}"""), Write("[1,[null]]")));
        // Each failed tree reports its cause first and then the failed whole.
        Assert.Equal(["Null or invalid object value", "Failed to write json", "Null array element", "Failed to write json"], faults);

        string gaps = """{"a":[1,null],"b":null,"c":2}""";
        // A callback that returns true accepts the gap, so the nulls are written as they are and
        // the text comes out unchanged.
        Assert.Equal(gaps, JsonEditing.ToJson(writer => Assert.True(writer.WriteJsonData(JsonNode.Parse(gaps), static (_, _) => true))));
    }
}
