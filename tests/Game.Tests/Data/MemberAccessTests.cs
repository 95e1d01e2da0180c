using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Tests.Data;

public class MemberAccessTests
{
    [Fact]
    public void Lists_and_hidden_members_take_what_fits()
    {
        var fleet = new Fleet();

        MemberAccess.SetFieldOrProperty(fleet, "Numbers", new[] { 7, 8 });
        MemberAccess.SetFieldOrProperty(fleet, "Numbers", new[] { "x" }, logErrorIfNotFound: false);
        MemberAccess.SetFieldOrProperty(fleet, "_hidden", 3);

        Assert.Equal([7, 8], fleet.Numbers);
        Assert.Equal(3, MemberAccess.GetFieldOrProperty(fleet, "_hidden"));
    }

    private class Base
    {
        private int _hidden = 1;

        public override string ToString() => $"{_hidden}";
    }

    private sealed class Fleet : Base
    {
        public readonly List<int> Numbers = [1];
    }
}
