/*
 * Checks how a textual member path is normalised, cut into parts and followed into an object to
 * read or write a value. The parsing and slicing tests compare only FullPath, while the last one
 * drives paths through a private fleet of lists, arrays, structs and an inherited private field.
 */
using System.Numerics;
using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Tests.Data;

public class DataPathTests
{
    [Theory]
    [InlineData("a . b [ 1 ]", "a.b[1]")]
    [InlineData("a.0.b", "a[0].b")]
    [InlineData("a..b", "a.b")]
    [InlineData("[3].x", "[3].x")]
    public void Texts_are_parsed(string text, string expected) => Assert.Equal(expected, new DataPath(text).FullPath);

    [Fact]
    public void Parents_and_parts_are_new_paths()
    {
        var path = new DataPath("a.b[2]");

        Assert.Equal("a.b", DataPath.GetParent(path).FullPath);
        Assert.Equal("b[2]", path.Subpath(1, 10).FullPath);
        Assert.Equal("", DataPath.GetParent(new DataPath()).FullPath);
        Assert.Equal("a.b[2]", path.FullPath);
    }

    [Fact]
    public void Values_are_set_inside_structs_and_lists()
    {
        var fleet = new Fleet();

        // Ship is a struct in an array and Place a struct inside it, so the new X must be written
        // back through each copy.
        new DataPath("Ships[1].Place.X").SetValue(fleet, 5f);
        new DataPath("Numbers").SetValue(fleet, new[] { 7, 8 });
        // Strings do not fit a list of int, so 7 and 8 must survive this call.
        new DataPath("Numbers").SetValue(fleet, new[] { "x" });
        new DataPath("_hidden").SetValue(fleet, 3);
        // Ships has two elements, and index 9 must pass without an exception.
        new DataPath("Ships[9].Place.X").SetValue(fleet, 5f);

        Assert.Equal(5f, new DataPath("Ships[1].Place.X").GetValue(fleet));
        Assert.Equal([7, 8], fleet.Numbers);
        Assert.Equal(3, new DataPath("_hidden").GetValue(fleet));
        Assert.Equal(typeof(float), new DataPath("Ships[0].Place.X").GetType(typeof(Fleet)));
    }

    private class Base
    {
        private int _hidden = 1;

        public override string ToString() => $"{_hidden}";
    }

    private sealed class Fleet : Base
    {
        public readonly List<int> Numbers = [1];
        public readonly Ship[] Ships = new Ship[2];
    }

    private record struct Ship(Vector3 Place);
}
