using Quennarvolt.Game.Data.Members;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Tests.Data;

public sealed class MemberAccessTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Hidden_members_take_what_fits()
    {
        var fleet = new Fleet();

        MemberAccess.SetFieldOrProperty(fleet, "_hidden", 3);
        _host.AssertNoErrors();
        MemberAccess.SetFieldOrProperty(fleet, "_hidden", "x");
        MemberAccess.SetFieldOrProperty(fleet, "_missing", 3);

        Assert.Equal(3, MemberAccess.GetFieldOrProperty(fleet, "_hidden"));
        Assert.Equal(2, _host.Errors.Count());
    }

    [Fact]
    public void Without_error_lines_nothing_is_logged()
    {
        var fleet = new Fleet();
        Assert.False(MemberAccess.SetFieldOrProperty(fleet, "_hidden", "x", logErrorIfNotFound: false));
        Assert.False(new DataPath("_hidden").TrySet(fleet, "x"));
        Assert.Null(MemberAccess.GetFieldOrProperty(fleet, "_missing", logErrorIfNotFound: false));
        Assert.Null(new DataPath("_missing.X").Get(fleet));
        _host.AssertNoErrors();
    }

    private class Base
    {
        private int _hidden = 1;

        public override string ToString() => $"{_hidden}";
    }

    private sealed class Fleet : Base;
}
