using OrvikEngine;

namespace Quennarvolt.Game.Tests.Data;

public class ExposeTests
{
    [Fact]
    public void MarkedMembersAreVisitedInOrderAndCanBeSet()
    {
        var target = new Derived();
        var visitor = new Visitor();

        ExposeUI.BuildObjectUI<ExposeAttribute>("root", target, visitor);

        Assert.Equal(
            ["value _base", "value Shown name", "array _numbers", "value _numbers[0]", "value _numbers[1]", "end _numbers", "object _inner", "value _inner._depth", "end _inner", "array _missing"],
            visitor.Visits
        );
        Assert.Equal(9, target._inner._depth);
    }

    [Fact]
    public void TheDepthIsLimited()
    {
        var visitor = new Visitor();

        ExposeUI.BuildObjectUI<ExposeAttribute>("root", new Derived(), visitor, maxDepth: 1);

        Assert.DoesNotContain("value _inner._depth", visitor.Visits);
        Assert.Contains("end _inner", visitor.Visits);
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
        public int[] _numbers = [1, 2];

        [Expose]
        public Inner _inner = new(1, 2);

        [Expose]
        public List<int>? _missing = null;

        [Expose("Shown name")]
        public string Property { get; set; } = "";
    }

    private struct Inner(int depth, int hidden)
    {
        [Expose]
        public int _depth = depth;

        public int _hidden = hidden;
    }

    private sealed class Visitor : ExposeUI.IBuilderEventHandler
    {
        public List<string> Visits { get; } = [];

        public void OnValueField(string rootObjectName, ObjectData currFieldData)
        {
            Visits.Add($"value {currFieldData._pDisplayPath}");
            if (currFieldData._pDataPath.GetLastElement() == "_depth")
                currFieldData._pValue = 9;
        }

        public void OnArrayField(string rootObjectName, ObjectData currFieldData, ref bool wantBuildElements) =>
            Visits.Add($"array {currFieldData._pDisplayPath}");

        public void OnArrayElementsEnd(string rootObjectName, ObjectData currFieldData) => Visits.Add($"end {currFieldData._pDisplayPath}");

        public void OnObjectField(string rootObjectName, ObjectData currFieldData, ref bool wantBuildFields) =>
            Visits.Add($"object {currFieldData._pDisplayPath}");

        public void OnObjectFieldsEnd(string rootObjectName, ObjectData currFieldData) => Visits.Add($"end {currFieldData._pDisplayPath}");
    }
}
