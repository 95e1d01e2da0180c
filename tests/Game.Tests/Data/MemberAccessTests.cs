/*
 * Checks reading and writing of fields and properties by name, directly through MemberAccess and
 * through DataPath. Values that do not fit and names that do not exist must be refused without an
 * exception, and the log of the host shows whether that happened loudly or silently. A small fleet
 * with an inherited private field, an array and a list without a setter supplies the awkward
 * cases.
 */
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
        // The wrong type and the unknown name must each log one error and leave the 3 in place.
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
        // The star is no wildcard here: the name has to match exactly.
        Assert.False(MemberAccess.HasFieldOrProperty(fleet, "_hid*"));
        Assert.Null(new DataPath("_missing.X").Get(fleet));
        // Item is the indexer of the list and cannot be read without an index, so the path must
        // give null and not throw.
        Assert.Null(new DataPath("Numbers.Item").Get(fleet));
        Assert.False(new DataPath("Numbers.Item").TrySet(fleet, 3));
        _host.AssertNoErrors();
    }

    [Fact]
    public void A_list_stays_the_same_object_also_where_nobody_can_set_it_and_an_array_is_a_copy()
    {
        var fleet = new Fleet();
        var (numbers, given) = (fleet.Numbers, new[] { 1, 2 });
        // Numbers has no setter, so the elements are copied into the existing list, and whoever
        // holds that list sees the new contents.
        Assert.True(MemberAccess.SetFieldOrProperty(fleet, nameof(Fleet.Numbers), given));
        Assert.True(MemberAccess.SetFieldOrProperty(fleet, nameof(Fleet.Array), given));
        // Changing the source afterwards shows that the array member did not take over the given
        // array itself.
        given[0] = 7;
        Assert.Same(numbers, fleet.Numbers);
        Assert.Equal([1, 2], fleet.Numbers);
        Assert.Equal([1, 2], fleet.Array);
    }

    [Theory]
    [InlineData(typeof(int), 3, "set 3")]
    [InlineData(typeof(int), new[] { 3 }, "Member is not array/list!")]
    [InlineData(typeof(int[]), new[] { 3 }, "set 3")]
    [InlineData(typeof(List<int>), new[] { 3 }, "3")]
    public void Any_member_can_be_set_that_somebody_can_assign(Type type, object value, string expected)
    {
        string result = "";
        var current = new List<int> { 1 };
        // Assignment and error both write to result. A list is filled in place and calls neither,
        // so an empty result means that the contents of current are to be compared.
        MemberAccess.SetMember(
            type,
            current,
            set => result = $"set {(set is int[] several ? several[0] : set)}",
            value,
            error => result = error
        );
        Assert.Equal(expected, result.Length > 0 ? result : string.Join(' ', current));
    }

    private class Base
    {
        /// <summary>
        /// Reflection on Fleet does not return private fields of its base class, so the search has
        /// to climb to Base to find this one.
        /// </summary>
        private int _hidden = 1;

        public override string ToString() => $"{_hidden}";
    }

    private sealed class Fleet : Base
    {
        public int[] Array = [];

        public List<int> Numbers { get; } = [5];
    }
}
