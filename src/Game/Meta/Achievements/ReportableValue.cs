using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Accounts;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>A value that game services shall know. It is kept, and what each of them has taken last.</summary>
/// <param name="saved">The way to keep such a value under a key.</param>
/// <param name="report">Gets where the answer goes: whether the service has it now.</param>
internal sealed class ReportableValue<T>(string key, Func<string, Saved<T>> saved, Action<IGameService, T, Action<bool>> report)
    where T : notnull
{
    private readonly Saved<T> _value = saved(key);

    /// <summary>Those who are signed in hear of each change.</summary>
    public void Set(T value)
    {
        if (_value.IsStored && _value.Value.Equals(value))
            return;
        _value.Value = value;
        foreach (var service in ProjectGameServices.SignedIn)
            CheckReport(service);
    }

    /// <summary>Once more what the service hasn't taken.</summary>
    public void CheckReport(IGameService service)
    {
        var taken = saved($"{key}_{service.Name}");
        var value = _value.Value;
        if (taken.IsStored && taken.Value.Equals(value))
            return;
        report(
            service,
            value,
            isTaken =>
            {
                if (isTaken)
                    taken.Value = value;
            }
        );
    }
}
