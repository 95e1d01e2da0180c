using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

public sealed class SimpleDataSerializerTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Lists_come_back_by_position()
    {
        string text = SimpleDataSerializer.SerializeList([new Pair { A = "1", B = "2" }, new Pair { A = "", B = "4" }]);

        Assert.Equal("a=1;b=2¬a=;b=4", text);
        Assert.Equal(["1 2", " 4"], SimpleDataSerializer.DeserializeList<Pair>(text).Select(pair => $"{pair.A} {pair.B}"));
        Assert.Empty(SimpleDataSerializer.DeserializeList<Pair>(""));
    }

    [Theory]
    [InlineData("a=1;b=2¬nonsense¬a=3;b=4")]
    [InlineData("a=1;b=2¬a=3;b=4;c=5¬a=3;b=4")]
    public void A_damaged_element_is_left_out(string text)
    {
        Assert.Equal(["1", "3"], SimpleDataSerializer.DeserializeList<Pair>(text).Select(pair => pair.A));
        Assert.Single(_host.Errors);
    }

    [Fact]
    public void A_missing_value_needsA_marker()
    {
        KeyValuePair<string, string?>[] pairs = [new("a", null), new("b", "2")];
        var marked = new SimpleDataSerializer(nullValue: "null");

        Assert.Equal("b=2", new SimpleDataSerializer().SerializePairs(pairs));
        Assert.Equal("a=null;b=2", marked.SerializePairs(pairs));
        Assert.Equal(pairs, marked.DeserializePairs("a=null;b=2"));
    }

    private sealed class Pair : SimpleDataSerializer.ISerializable
    {
        public string A { get; set; } = "";

        public string B { get; set; } = "";

        public IReadOnlyList<SimpleDataSerializer.SerializableProperty> GetKeySerializableProperties() =>
            [new("a", () => A, value => A = value!), new("b", () => B, value => B = value!)];
    }
}
