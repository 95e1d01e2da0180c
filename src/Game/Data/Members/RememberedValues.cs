namespace Quennarvolt.Game.Data.Members;

/// <summary>Remembers all marked values of some objects, to set back those that change later.</summary>
public sealed class RememberedValues(IEnumerable<object> owners)
{
    private readonly (ExposedValue Member, object? Value)[] _values =
    [
        .. owners.SelectMany(static owner => ExposedValue.FindIn(owner)).Select(static member => (member, member.Value)),
    ];

    public void SetBack()
    {
        foreach (var (member, value) in _values)
            if (!Equals(member.Value, value))
                member.Value = value;
    }
}
