/*
 * Checks SimpleDataSerializer, which turns pairs, records and objects into one line of text: =
 * parts name and value, ; the pairs, # the records and ¬ the objects. Records hold names and may
 * leave a pair out, while objects are read by the order of their properties, so there each value
 * needs its place. Gap and Spot are the sample objects.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

public sealed class SimpleDataSerializerTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Records_are_lists_of_pairs_in_which_a_value_may_be_missing()
    {
        KeyValuePair<string, string?>[] first = [new("a", null), new("b", "2")];
        // Without a nullValue the pair a is left out. The empty record still counts, hence the #
        // at the end.
        Assert.Equal("b=2#", new SimpleDataSerializer().SerializeRecords([first, []]));
        var records = new SimpleDataSerializer(nullValue: "none");
        string text = records.SerializeRecords([first, first]);
        Assert.Equal("a=none;b=2#a=none;b=2", text);
        Assert.Equal([.. first, .. first], records.DeserializeRecords(text).SelectMany(static record => record));
        // The pair b has no =. Count goes through the whole result, so the error also shows if
        // pairs are read one at a time.
        Assert.Throws<FormatException>(() => records.DeserializePairs("a=1;b").Count());
    }

    [Fact]
    public void Objects_are_read_back_by_the_places_of_their_values()
    {
        var list = new SimpleDataSerializer();
        Assert.Equal("x=1;y=2¬x=3;y=4", list.SerializeList([new Spot { X = 1, Y = 2 }, new Spot { X = 3, Y = 4 }]));
        // The names left and up are ignored: the first value goes to X and the second to Y. An
        // unreadable value is reported and leaves Y at 0.
        Assert.Equal([(1, 2), (3, 0)], list.DeserializeList<Spot>("left=1;up=2¬x=3;y=four").Select(static spot => (spot.X, spot.Y)));
        Assert.Contains("key = \"y\", serialized value = \"four\"", _host.Errors.First());
        Assert.Empty(list.DeserializeList<Spot>(""));
        string alone = list.Serialize(new Spot { X = 1, Y = 2 });
        Assert.Equal(("x=1;y=2", 2), (alone, list.Deserialize<Spot>(alone).Y));
        // Three values for two properties can't be matched by place, so the whole text is refused.
        Assert.Throws<FormatException>(() => list.Deserialize<Spot>("x=1;y=2;z=3"));
    }

    [Fact]
    public void A_missing_value_keeps_its_place()
    {
        // Leaving b out would move 3 to its place on reading. It is written empty and reported,
        // unless a nullValue stands for it.
        Assert.Equal("a=1;b=;c=3", new SimpleDataSerializer().Serialize(new Gap()));
        Assert.Contains("b", Assert.Single(_host.Errors));
        Assert.Equal("a=1;b=none;c=3", new SimpleDataSerializer(nullValue: "none").Serialize(new Gap()));
    }

    /// <summary>
    /// Has a null between two values, and its setters do nothing, as it is only ever written.
    /// </summary>
    private sealed class Gap : SimpleDataSerializer.ISerializable
    {
        public IReadOnlyList<SimpleDataSerializer.SerializableProperty> SerializableProperties =>
            [
                new("a", static () => "1", static _ => { }),
                new("b", static () => null, static _ => { }),
                new("c", static () => "3", static _ => { }),
            ];
    }

    private sealed class Spot : SimpleDataSerializer.ISerializable
    {
        public int X;
        public int Y;

        /// <summary>
        /// The order of this list is the order in the text. int.Parse throws before the assignment,
        /// so a field keeps its value if the text is no number.
        /// </summary>
        public IReadOnlyList<SimpleDataSerializer.SerializableProperty> SerializableProperties =>
            [new("x", () => $"{X}", text => X = int.Parse(text!)), new("y", () => $"{Y}", text => Y = int.Parse(text!))];
    }
}
