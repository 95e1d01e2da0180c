using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Accounts;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>A saved value that is reported to game services, and what each of them has accepted last.</summary>
/// <param name="saved">Makes the saved value for a key.</param>
/// <param name="report">Reports the value. Its last argument is told whether the service has accepted it.</param>
internal sealed class ReportableValue<T>(string key, Func<string, Saved<T>> saved, Action<IGameService, T, Action<bool>> report)
    where T : notnull
{
    private readonly Saved<T> _value = saved(key);

    /// <summary>Saves the value and reports it to all services where the player is signed in.</summary>
    public void Set(T value)
    {
        if (_value.IsStored && _value.Value.Equals(value))
            return;
        _value.Value = value;
        foreach (var service in ProjectGameServices.SignedIn)
            CheckReport(service);
    }

    /// <summary>Reports the value again if the service hasn't accepted it.</summary>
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
