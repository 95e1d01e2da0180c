using System.Numerics;
using OrvikEngine;

namespace Quennarvolt.Game.Tests.Data;

public class DataPathTests
{
    [Theory]
    [InlineData("a . b [ 1 ]", "a.b[1]")]
    [InlineData("a.0.b", "a[0].b")]
    [InlineData("a..b", "a.b")]
    [InlineData("[3].x", "[3].x")]
    public void TextsAreParsed(string text, string expected) => Assert.Equal(expected, new DataPath(text)._pFullPath);

    [Fact]
    public void ParentsAndPartsAreNewPaths()
    {
        var path = new DataPath("a.b[2]");

        Assert.Equal("a.b", DataPath.GetParent(path)._pFullPath);
        Assert.Equal("b[2]", path.Subpath(1, 10)._pFullPath);
        Assert.Equal("", DataPath.GetParent(new DataPath())._pFullPath);
        Assert.Equal("a.b[2]", path._pFullPath);
    }

    [Fact]
    public void ValuesAreSetInsideStructsAndLists()
    {
        var fleet = new Fleet();

        new DataPath("_ships[1]._place.X").SetValue(fleet, 5f);
        new DataPath("_numbers").SetValue(fleet, new[] { 7, 8 });
        new DataPath("_hidden").SetValue(fleet, 3);
        new DataPath("_ships[9]._place.X").SetValue(fleet, 5f);

        Assert.Equal(5f, new DataPath("_ships[1]._place.X").GetValue(fleet));
        Assert.Equal([7, 8], fleet._numbers);
        Assert.Equal(3, new DataPath("_hidden").GetValue(fleet));
        Assert.Equal(typeof(float), new DataPath("_ships[0]._place.X").GetType(typeof(Fleet)));
    }

    private class Base
    {
        private int _hidden = 1;

        public override string ToString() => $"{_hidden}";
    }

    private sealed class Fleet : Base
    {
        public readonly List<int> _numbers = [1];
        public readonly Ship[] _ships = new Ship[2];
    }

    private record struct Ship(Vector3 _place);
}
