using Quennarvolt.Game.Data.Members;

namespace Quennarvolt.Game.Tests.Data;

public class ExposeTests
{
    [Fact]
    public void Marked_members_are_visited_in_order_and_can_be_set()
    {
        var target = new Derived();
        var visitor = new Visitor();

        ExposeUI.BuildObjectUI<ExposeAttribute>("root", target, visitor);

        Assert.Equal(
            ["value _base", "value Shown name", "array Numbers", "value Numbers[0]", "value Numbers[1]", "end Numbers", "object Inner", "value Inner.Depth", "end Inner", "array Missing"],
            visitor.Visits
        );
        Assert.Equal(9, target.Inner.Depth);
    }

    [Fact]
    public void The_depth_is_limited()
    {
        var visitor = new Visitor();

        ExposeUI.BuildObjectUI<ExposeAttribute>("root", new Derived(), visitor, maxDepth: 1);

        Assert.DoesNotContain("value Inner.Depth", visitor.Visits);
        Assert.Contains("end Inner", visitor.Visits);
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
        public Inner Inner = new(1, 2);

        [Expose]
        public List<int>? Missing = null;

        [Expose("Shown name")]
        public string Property { get; set; } = "";
    }

    private struct Inner(int depth, int hidden)
    {
        [Expose]
        public int Depth = depth;

        public int Hidden = hidden;
    }

    private sealed class Visitor : ExposeUI.IBuilderEventHandler
    {
        public List<string> Visits { get; } = [];

        public void OnValueField(string rootObjectName, ObjectData currFieldData)
        {
            Visits.Add($"value {currFieldData.DisplayPath}");
            if (currFieldData.MemberPath.GetLastElement() == "Depth")
                currFieldData.Value = 9;
        }

        public void OnArrayField(string rootObjectName, ObjectData currFieldData, ref bool wantBuildElements) =>
            Visits.Add($"array {currFieldData.DisplayPath}");

        public void OnArrayElementsEnd(string rootObjectName, ObjectData currFieldData) => Visits.Add($"end {currFieldData.DisplayPath}");

        public void OnObjectField(string rootObjectName, ObjectData currFieldData, ref bool wantBuildFields) =>
            Visits.Add($"object {currFieldData.DisplayPath}");

        public void OnObjectFieldsEnd(string rootObjectName, ObjectData currFieldData) => Visits.Add($"end {currFieldData.DisplayPath}");
    }
}
